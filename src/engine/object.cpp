#include "engine/object.h"

#include "engine/ground.h"
#include "engine/node.h"

namespace {
// Lives are used again, never freed: a reference may outlast everything else.
std::vector<Life*>& free_lives() {
    static auto* lives = new std::vector<Life*>;
    return *lives;
}
}  // namespace

Object::Object() {
    auto& free = free_lives();
    if (free.empty()) {
        life_ = new Life;
        life_->number = 1;
    } else {
        life_ = free.back();
        free.pop_back();
    }
    life_->object = this;
}

Object::~Object() {
    life_->object = nullptr;
    ++life_->number;
    free_lives().push_back(life_);
}

// Several in turn: one expression may reach for what isn't there more than once.
static std::array<Node*, 8> blanks{};

bool is_blank(const Node* node) { return node && std::ranges::find(blanks, node) != blanks.end(); }

Node& blank_node() {
    static std::size_t turn = 0;
    Node*& blank = blanks[++turn % blanks.size()];
    if (!blank) {
        Node* made = new Node;
        made->hide();
        blank = made;
    }
    static const Look unwritten;
    static_cast<Look&>(*blank) = unwritten;
    return *blank;
}
