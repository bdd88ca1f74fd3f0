#include "menu/filling.h"

// Rows that are about to fade in count as shown, and so does a list that says why nothing is in it.
static bool shows_anything(const Node& node) {
    if (!node.shown()) return false;
    return node.picture || !node.text.empty() ||
           std::ranges::any_of(node.children(), [](const Node* child) { return shows_anything(*child); });
}

static bool is_blank(const Node& content) {
    const bool unseen = content.opacity == 0 && !content.playing();
    return unseen || !shows_anything(content);
}

static Node* nearest_note(const Node* around) {
    for (; around; around = around->parent())
        for (Node* child : around->children())
            if (child->name == "Not_loaded") return child;
    return nullptr;
}

Filling::Filling(Ref<Node> content) : content(content), note(nearest_note(content.get())) {
    if (note) note->hide();
}

Filling::~Filling() {
    if (content && note) note->show(is_blank(*content));
}
