/*
 * Holds one branch weakly and tests nodes against it, so once that branch is gone nothing rests.
 */
#include "stage/Rest.h"

#include "stage/Node.h"

namespace engine {

static WeakPtr<Node> s_resting;

void letRest(Node* branch) { s_resting = branch; }

bool isResting(const Node& node)
{
    const Node* branch = s_resting.get();
    return branch && node.isInside(branch);
}

} // namespace engine
