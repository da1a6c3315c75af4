#pragma once

// The benchmark starts itself with this argument to see how long an empty stage takes.
constexpr const char* emptyStage = "--empty-stage";
bool showEmptyStage();
