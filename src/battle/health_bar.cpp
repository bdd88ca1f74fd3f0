// The bar has three layers: the health, what was just lost and what was just gained. They slide to the new share one
// after another.
#include "battle/unit_battle.h"

static Colour colour_of_health(float share) {
    constexpr Colour green{0.44f, 0.88f, 0.42f}, orange{1, 0.69f, 0.25f}, red{1, 0.35f, 0.29f};
    return share > 0.5f ? green : share > 0.25f ? orange : red;
}

Task<> Unit_Battle::HealthBarDamage(bool damage) {
    hp_bar_damage_anim = hp_bar_damage_anim2 = hp_bar_heal_anim = hp_bar_heal_anim2 = false;
    percent_hp = Fraction(static_cast<float>(Cur_HP / Max_HP));
    HP_Slider_Image->colour = colour_of_health(percent_hp);
    if (damage) {
        HP_Bar_anim->play(is_boss ? "HealthBarDamageBoss" : "HealthBarDamage");
        HP_Slider_GetHeal->fill = percent_hp;
        hp_bar_damage_anim = true;
        co_await seconds(0.3f);
        hp_bar_damage_anim2 = true;
    } else {
        anim_visual_heal->show();
        hp_bar_heal_anim = true;
        co_await seconds(0.2f);
        hp_bar_heal_anim2 = true;
    }
}

// Moves a layer on while it hasn't arrived. One that isn't there has nowhere to go.
static bool slides(const Ref<Node>& layer, float share) {
    if (!layer || layer->fill == share) return false;
    const float most = 4 * game_clock.delta, way = share - layer->fill;
    layer->fill = std::abs(way) <= most ? share : layer->fill + std::copysign(most, way);
    return true;
}

void Unit_Battle::slide_health_bar() {
    if (hp_bar_damage_anim || hp_bar_damage_anim2) anim_visual_heal->hide();
    if (hp_bar_damage_anim) hp_bar_damage_anim = slides(HP_Slider_Image, percent_hp);
    if (hp_bar_damage_anim2) hp_bar_damage_anim2 = slides(HP_Slider_GetDamage, percent_hp);
    if (hp_bar_heal_anim) hp_bar_heal_anim = slides(HP_Slider_GetHeal, percent_hp);
    if (!hp_bar_heal_anim2) return;
    hp_bar_heal_anim2 = slides(HP_Slider_Image, percent_hp);
    if (hp_bar_heal_anim2) return;
    HP_Slider_GetDamage->fill = percent_hp;
    anim_visual_heal->hide();
}
