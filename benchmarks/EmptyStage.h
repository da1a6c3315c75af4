#pragma once

// The benchmark starts itself with these arguments to see how long an empty stage takes.
constexpr const char* emptyStage = "--empty-stage";
constexpr const char* emptyStageAndJava = "--empty-stage-and-java"; // asked something before the first frame
bool showEmptyStage(bool withJava);
