#include "game/map/GiftClock.h"

#include <cmath>

#include "game/map/DailyBounsData.h"

namespace Game {

void GiftClock::WhenEnabled() {
  Component::WhenEnabled();
  const double hours = DailyBounsData::Instance().NextGift().TimeOfDay().TotalHours();
  const auto turn = [hours](const Engine::Ref<Engine::Transform>& hand, double hoursAround) {
    hand->SetLocalAngles({0, 0, static_cast<float>(-360 * std::fmod(hours / hoursAround, 1))});
  };
  turn(m_HourHand, 12);
  turn(m_MinuteHand, 1);
}

void GiftClock::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_HourHand", m_HourHand)("m_MinuteHand", m_MinuteHand);
}

}  // namespace Game
