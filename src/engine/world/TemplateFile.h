#pragma once

// Reads templates, scenes and tables from the text files that people write (content/README.md tells how).

#include <string>
#include <vector>

#include "engine/world/GameObject.h"

namespace Engine {

Ref<GameObject> ReadTemplate(const std::string& file);

// An object without name, below which the scene's roots stand.
Ref<GameObject> ReadScene(const std::string& file);

// Whether its file holds something that reads; else the log tells where it does not.
bool IsSceneSound(const std::string& file);

// The templates that a scene's file uses, to load them ahead one by one.
std::vector<std::string> TemplatesIn(const std::string& sceneFile);

// A component with all its fields, as a template would write it: each with the value it has when nothing is said.
std::string FieldsOf(const std::string& component);

// A mistake in a file is a line in the log, and the field keeps its default. Tests and the viewer stop there instead.
void StopAtTemplateMistakes(bool stop);

void RegisterTemplates();

}  // namespace Engine
