#pragma once

#include "layout/Blueprint.h"
#include "layout/LayoutReader.h"

namespace engine {

// Builds the nodes of one layout file and binds them to its root.
class NodeBuilder {
public:
    explicit NodeBuilder(std::shared_ptr<const LayoutFile> file)
        : m_file(std::move(file))
    {
    }

    // Empty when the root's class is unknown. A given root is dressed in place of a new one.
    // A size takes the place of the file's own.
    RefPtr<Node> build(Size parent, RefPtr<Node> root = {}, Size size = {});

private:
    RefPtr<Node> create(const Blueprint& print, Size parent);
    RefPtr<Node> createKind(const Blueprint& print, Size parent);
    void dress(Node& node, const Blueprint& print, Size parent);
    void dressPicture(Node& node, const Blueprint& print);
    void dressLabel(Label& label, const Blueprint& print, Size parent);
    void dressButton(Button& button, const Blueprint& print);
    void bind(Node& node, const Blueprint& print);
    void addChildren(Node& node, const Blueprint& print);
    void finish(Node& root);
    void problem(const Blueprint& print, const std::string& message) const;

    std::shared_ptr<const LayoutFile> m_file;
    LayoutOwner* m_owner = nullptr;
    std::vector<WeakPtr<Node>> m_animated;
};

} // namespace engine
