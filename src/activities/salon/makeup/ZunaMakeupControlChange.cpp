/*
 * Swaps the whole texture on her material when the tool touches the part, and puts the original
 * back to erase. Taking an item changes nothing yet; the picture is looked up from the held item
 * at the touch.
 */
#include "activities/salon/makeup/ZunaMakeupControlChange.h"

namespace Brisel {

using Engine::Ref;
using Engine::Texture;

ZunaMakeupControlChange::ZunaMakeupControlChange(const Ref<Engine::GameObject>& target,
                                                 const std::string& materialProperty, bool bakeMesh,
                                                 const Ref<Texture>& originTexture)
    : ZunaMakeupControlExecutorBase(target, materialProperty, bakeMesh),
      m_Material(m_Renderer->GetMaterial()),
      m_OriginTexture(originTexture) {}

// The picture is shared: nobody paints on it, and a paint kit would take a copy.
void ZunaMakeupControlChange::PaintDirectly() {
  const auto texture = m_ItemData ? Engine::LoadResource<Texture>(m_ItemData->m_TexturePath) : nullptr;
  // Without an item or a loadable picture she keeps what she wears.
  if (texture) m_Material->SetTexture(m_MaterialProperty, texture);
}

bool ZunaMakeupControlChange::OnPaint(Engine::Vector2 screenPos) {
  if (!Touch(screenPos)) return false;
  PaintDirectly();
  // A later miss does not reset the flag, so the stroke still ends as one that touched.
  return m_PaintValid = true;
}

void ZunaMakeupControlChange::ResetTexture() { m_Material->SetTexture(m_MaterialProperty, m_OriginTexture); }

}  // namespace Brisel
