/*
 * Declares a signal type for each social event. The types add nothing to their base: they exist so
 * that events with the same values, such as the many that carry none, stay distinct to whoever
 * sends or listens.
 */
#pragma once

// Sign-in, friends and the social network.

#include <set>
#include <string>

#include "engine/wiring/Event.h"

namespace Engine {
class Texture;
}

namespace Quillo {

// Naming the underlying type makes the enum usable as a signal value without its enumerators; the
// full definition must name the same type or it will not compile.
enum class SocialNetwork : std::int32_t;

struct SocialServiceAuthenticateSignal : Engine::Signal<bool, std::string> {};  // signed in, social id
struct ReportSocialProgressSignal : Engine::Signal<> {};
struct SocialProgressUpdatedSignal : Engine::Signal<> {};
struct RelationshipsUpdateSignal : Engine::Signal<> {};
// A set, so each text occurs once and they come in sorted order, not in order of arrival.
struct RelationshipsScoresUpdateSignal : Engine::Signal<std::set<std::string>> {};
struct SocialImageReadySignal : Engine::Signal<std::string> {};  // the picture's address

struct SocialNetworkInitSignal : Engine::Signal<> {};
struct SocialNetworkLoginCompletedSignal : Engine::Signal<bool, std::string> {};
struct SocialNetworkPhotoSignal : Engine::Signal<std::string, Engine::Ref<Engine::Texture>> {};  // of that user
struct SocialNetworkAppRequestSignal : Engine::Signal<bool, std::string> {};
struct SocialNetworkUserNameReadySignal : Engine::Signal<std::string> {};
struct SocialNetworkUserEmailReadySignal : Engine::Signal<std::string> {};
struct SocialNetworkServerVerificationCompleteSignal : Engine::Signal<SocialNetwork> {};

}  // namespace Quillo
