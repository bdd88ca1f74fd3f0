/*
 * Puts effects on the field from a store of nodes kept for each look, where a hidden node is free
 * for use again. Every way in goes through show, which takes a free node, hangs it at its place
 * and starts its clips and sound. Third looks that tell of a negative effect are also listed with
 * their fighter, and step hides them once that effect or the fighter is gone.
 */
#include "battle/battle_effects_control.h"

#include "battle/unit_battle.h"
#include "engine/scene_files.h"
#include "engine/stand_ins.h"
#include "settings/music.h"

namespace {

// Goes through the whole piece. Nodes with the picture "Sign" get the look's own picture; others
// are coloured only if they have a picture and are still white, so colours set in the piece are
// kept.
void colour_in(Node& node, const std::string& picture, Colour colour) {
    if (node.picture.name() == "Sign") {
        node.picture = Picture(picture);
    } else if (node.picture && node.colour == white) {
        node.colour = colour;
    }
    for (Node* child : node.children()) colour_in(*child, picture, colour);
}

void play_all(Node& node) {
    if (!node.clips.empty()) node.play();
    for (Node* child : node.children()) play_all(*child);
}

}  // namespace

Ref<Node> Battle_EffectsControl::free_one(const EffectLook& look) {
    Nodes& made = made_[&look];
    // Nodes hung on a slot are destroyed with it and leave empty references. They must go before
    // the search below and before front() is copied, as both use the nodes.
    std::erase_if(made, [](auto& one) { return !one; });  // with the place where it was shown
    const auto free = std::ranges::find_if(made, [](auto& one) { return !one->active(); });
    if (free != made.end()) return *free;
    // The copy is made from a node already coloured and given its sound, so that is done only for
    // the first of a look.
    if (!made.empty()) return made.emplace_back(copy(made.front(), node()));
    const Ref<Node> first = made.emplace_back(add_piece(look.way, node()));
    colour_in(*first, look.picture, stand_in_for(look.picture).colour);
    first->sound->clip = look.picture;
    return first;
}

Node& Battle_EffectsControl::show(const EffectLook& look, Picture sign, Ref<Node> place) {
    const Ref<Node> effect = free_one(look);
    if (Node* skill = effect->find("Skill")) skill->picture = sign;
    // A node taken again may still be listed for an earlier fighter. Left there, step would hide
    // it when that fighter's effect ends, in the middle of its new use.
    std::erase_if(lasting_, [&](auto& one) { return one.shown == effect; });
    effect->set_parent(place);
    effect->set_sibling_index(int(place->children().size()) - 1);
    effect->position = {};
    effect->show();
    play_all(*effect);
    Music::play_sound(effect);
    return *effect;
}

void Battle_EffectsControl::show_at(const EffectLook& look, Picture sign, const Unit_Battle& unit, Vec3 rotate) {
    Node& effect = show(look, sign, unit.node()->parent());
    // Turned for a field with depth; on a flat one that only tells to which side it points.
    if (rotate != Vec3{}) effect.rotation = {0, unit.is_player ? 180.f : 0.f, 0};
}

void Battle_EffectsControl::show_over(const EffectLook& look, Picture sign, const std::vector<Fighter>& side,
                                      Ref<Node> folder) {
    // The folder keeps these nodes apart from the slots, so each is moved to its fighter's place
    // after show has set it to the folder's origin.
    for (const Fighter& unit : side)
        if (unit) show(look, sign, folder).set_world_position(unit->node()->parent()->world_position());
}

void Battle_EffectsControl::show_third(const Battle_Effect& effect, Unit_Battle& unit) {
    // A fighter has at most one lasting look of a type. The old one is hidden before show is
    // called, so its node can be taken again at once.
    std::erase_if(lasting_, [&](auto& one) {
        const bool same = one.unit == &unit && one.type == effect.lasts;
        if (same) one.shown->hide();  // it begins anew
        return same;
    });
    Node& shown = show(*effect.ThirdEffect, effect.sign, unit.node()->parent());
    // A look with lasts 0 isn't listed, so step doesn't hide it.
    if (effect.lasts) lasting_.push_back({&shown, &unit, effect.lasts});
}

void Battle_EffectsControl::step() {
    std::erase_if(lasting_, [](auto& one) {
        const bool lasts = one.unit && one.unit->alive() && one.unit->Unit_passive.Negative.has(one.type);
        if (!lasts) one.shown->hide();
        return !lasts;
    });
}
