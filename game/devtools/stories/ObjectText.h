#pragma once

#include <string>
#include <string_view>

class Json;
class SceneObject;

// How a story prints objects and what they hold.
std::string PrintTree(const SceneObject& object, bool withHidden);
std::string PrintFields(const SceneObject& object);

// A described field of one of its components, and what lies in it: "text", "UIText.color.r", "items[0].count".
std::string ReadField(const SceneObject& object, std::string_view path);
// The same in a document. Both fail with the names that are there.
const Json& FindInJson(const Json& json, std::string_view path);
std::string PrintJson(const Json& json);
