/*
 * Turns the bone and renderer names of a body holder into live objects from a body provider, kept
 * by enum. Init fills both maps and has to come before the lookups. Bones stay as they were found
 * then, while renderers are looked up again once the provider marks them dirty. The first texture
 * seen for a renderer is kept apart and outlasts those refreshes.
 */
#include "characters/dress/ZunaRoleBody.h"

#include "characters/dress/ErrorOf.h"
#include "engine/values/Format.h"
#include "engine/world/Transform.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Format;
using Engine::Ref;

void ZunaRoleBody::Init(const Ref<ZunaRoleBodyHolder>& bodyHolder, const Ref<IZunaRoleBodyProvider>& bodyProvider) {
  m_BodyHolder = bodyHolder;
  m_BodyProvider = bodyProvider;
  if (!bodyHolder || !bodyProvider) return LogErrorOf(*this, "Init: body holder or provider NOT exists!");
  InitBones();
  InitRenderers();
}

Ref<Engine::Transform> ZunaRoleBody::GetBone(ZunaRoleBoneID boneId) const {
  return ZunaDataExtensions::GetValue(m_BoneDic, boneId);
}

Ref<Engine::SkinnedMeshRenderer> ZunaRoleBody::GetRenderer(ZunaRoleRendererID renderId) {
  // The refresh waits until somebody asks for a renderer; GetBone does not set it off.
  if (m_BodyProvider && m_BodyProvider->IsRendererDirty()) InitRenderers();
  return ZunaDataExtensions::GetValue(m_RendererDic, renderId);
}

Ref<Engine::Texture> ZunaRoleBody::CleanTexture(ZunaRoleRendererID renderId) const {
  return ZunaDataExtensions::GetValue(m_CleanTextures, renderId);
}

void ZunaRoleBody::InitBones() {
  m_BoneDic.clear();
  for (const auto& [key, name] : m_BodyHolder->bodyBones) {
    ZunaRoleBoneID id;
    // A key outside the enum, or a name that the provider does not know, is logged and skipped,
    // and the other parts are still found.
    if (!ZunaDataExtensions::ToEnum(key, id))
      LogErrorOf(*this, Format("InitBones: bone id [{0}] NOT exists!", key));
    else if (const auto bone = m_BodyProvider->GetBone(name))
      m_BoneDic[id] = bone;
    else
      LogErrorOf(*this, Format("InitBones: bone name [{0}] NOT exists!", name));
  }
}

// The renderer is replaced on each pass, its texture entered once. Without a material nothing is
// entered, and a later pass may still do it.
void ZunaRoleBody::KeepRenderer(ZunaRoleRendererID id, const Ref<Engine::SkinnedMeshRenderer>& renderer) {
  m_RendererDic[id] = renderer;
  const auto material = renderer->SharedMaterial();
  if (material) m_CleanTextures.try_emplace(id, material->MainTexture());  // nobody has painted yet at the first time
}

void ZunaRoleBody::InitRenderers() {
  m_RendererDic.clear();
  for (const auto& [key, name] : m_BodyHolder->bodyRenderers) {
    ZunaRoleRendererID id;
    if (!ZunaDataExtensions::ToEnum(key, id))
      LogErrorOf(*this, Format("InitRenderers: renderer id [{0}] NOT exists!", key));
    else if (const auto renderer = m_BodyProvider->GetRenderer(name))
      KeepRenderer(id, renderer);
    else
      LogErrorOf(*this, Format("InitRenderers: renderer name [{0}] NOT exists!", name));
  }
  // Otherwise each GetRenderer would build the map anew.
  m_BodyProvider->SetIsRendererDirty(false);
}

}  // namespace Brisel
