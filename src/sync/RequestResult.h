#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Quillo {

// How a request to the game server ended. A number that the server sends is kept as it comes, so there are results
// without a name.
enum class RequestResult : std::int32_t {
  AnotherPlayer = -1,  // who asked does not play here any more
  NoInternet = 0,
  OkWithErrorInside = 1,  // the body tells of an error
  CantReachServer = 2,
  ClientUpdateRequired = 17,
  Continue = 100,
  Ok = 200,
  MovedPermanently = 301,
  BadRequest = 400,
  UnAuthorized = 401,
  NotFound = 404,
  InternalServerError = 500
};
inline std::span<const Engine::EnumName> NamesOf(RequestResult) { return Engine::ReadNames<RequestResult, -1, 500>(); }

}  // namespace Quillo
