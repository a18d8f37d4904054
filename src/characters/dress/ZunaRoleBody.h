#pragma once

#include <map>
#include <span>

#include "characters/dress/IZunaRoleBodyProvider.h"
#include "characters/dress/ZunaRoleBodyHolder.h"
#include "ui/views/GameView.h"

namespace Brisel {

enum class ZunaRoleBoneID : std::int32_t { None, Root, Head, Body };
inline std::span<const Engine::EnumName> NamesOf(ZunaRoleBoneID) { return Engine::ReadNames<ZunaRoleBoneID>(); }

enum class ZunaRoleRendererID : std::int32_t { None, Head, Body, Eyelash, EyeBall, EyeBrow, Hair };
inline std::span<const Engine::EnumName> NamesOf(ZunaRoleRendererID) { return Engine::ReadNames<ZunaRoleRendererID>(); }

// The parts of a girl's body that the salons work on, whatever models provide them at the moment.
class ZunaRoleBody : public Quillo::GameView {
 public:
  void Init(const Engine::Ref<ZunaRoleBodyHolder>& bodyHolder, const Engine::Ref<IZunaRoleBodyProvider>& bodyProvider);

  // None when she has no such part.
  Engine::Ref<Engine::Transform> GetBone(ZunaRoleBoneID boneId) const;
  Engine::Ref<Engine::SkinnedMeshRenderer> GetRenderer(ZunaRoleRendererID renderId);

  // The texture that she came with, whatever was painted on her since.
  Engine::Ref<Engine::Texture> CleanTexture(ZunaRoleRendererID renderId) const;

 private:
  void InitBones();
  void InitRenderers();
  void KeepRenderer(ZunaRoleRendererID id, const Engine::Ref<Engine::SkinnedMeshRenderer>& renderer);

  Engine::Ref<ZunaRoleBodyHolder> m_BodyHolder;
  Engine::Ref<IZunaRoleBodyProvider> m_BodyProvider;
  std::map<ZunaRoleBoneID, Engine::Ref<Engine::Transform>> m_BoneDic;
  std::map<ZunaRoleRendererID, Engine::Ref<Engine::SkinnedMeshRenderer>> m_RendererDic;
  std::map<ZunaRoleRendererID, Engine::Ref<Engine::Texture>> m_CleanTextures;
};

}  // namespace Brisel
