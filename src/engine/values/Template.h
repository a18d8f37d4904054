#pragma once

// Fills an object's fields from a template, a text file that people write. There, enumerations and references go by
// name, a small record may be a plain list, and a mistake is reported with its line and the nearest right name.

#include "engine/values/Archive.h"

namespace YAML {
class Node;
}

namespace Engine {

// What a template refers to, and where its mistakes go. Tests stop at one; the running game writes it down and keeps
// the field's default.
class TemplateLinks {
 public:
  virtual ~TemplateLinks() = default;
  virtual Ref<Shared> Find(const std::string& path, const Wanted& wanted) = 0;
  virtual void Report(const std::string& mistake) = 0;
};

Ref<Archive> TemplateReader(const YAML::Node& node, const std::string& file, TemplateLinks& links);

// Writes a component as a template would: a line for each field, behind it what a name there can stand for.
Ref<Archive> TemplateWriter(std::string& text);

}  // namespace Engine
