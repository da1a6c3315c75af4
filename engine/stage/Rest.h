#pragma once

namespace engine {

class Node;

// Whatever repeats for ever in this branch stands still, until another branch rests, or none. It looks as it
// did, so nothing has to be drawn.
void letRest(Node* branch);
bool isResting(const Node& node);

} // namespace engine
