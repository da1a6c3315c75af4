#pragma once

#include "layout/Blueprint.h"
#include "layout/JsonSource.h"

namespace engine {

// Turns the JSON of a layout or a style into its compact form; problems are reported with file and line.
std::unique_ptr<LayoutFile> readLayoutFile(const std::string& fileName); // empty when missing or broken
std::unique_ptr<LayoutFile> readPartStyle(std::string_view name); // a part or a button; empty when unknown
void readTextLook(TextLook& look, const rapidjson::Value& object, const JsonSource& source);

} // namespace engine
