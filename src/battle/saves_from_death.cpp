// What keeps a fighter alive at a deadly blow: his own skills, each once, or a blessing that lies on him.
#include "battle/battle_control.h"
#include "skills/blessings.h"
#include "skills/passive_control.h"
#include "skills/skill_names.h"

Task<> Battle_Control::save_from_death(Fighter target_unit, Fighter unit, Decimal damage, bool mag_damage) {
    Unit_Battle& target = *target_unit;
    const Passive *last_stand = target.passive(167), *second_life = target.passive(168), *rage = target.passive(169);
    const Effect* blessing = target.Unit_passive.Positive.find(509);
    auto& skills = *Passive_Control::PC;

    if (blessing && !target.trigger_5090) {
        target.trigger_5090 = true;
        target.Cur_HP = 1;
        bless(target, {.type = 5090, .value = {blessing->value[1]}});
        start(skills.AnimEffect(509, target_unit));
        start(NotDead(target_unit, unit, damage, mag_damage));
    } else if (!blessing && (last_stand || second_life || rage) && !target.trigger_167) {
        target.trigger_167 = true;
        target.Cur_HP = 1;
        if (second_life) {
            target.Cur_HP = std::max(floor(target.Max_HP * second_life->value[1] / 100), Decimal(1));
            target.start(target.HealthBarDamage(true));
        }
        if (rage)
            bless(target, {.type = rage->type, .time = static_cast<int>(rage->value[2]), .value = {rage->value[1]}});
        start(NotDead(target_unit, unit, damage, mag_damage));
        co_await skills.AnimEffect((last_stand ? last_stand : second_life ? second_life : rage)->type, target_unit);
    } else if (saved_by_immortality(target, *unit)) {
        target.Cur_HP = 1;
        start(NotDead(target_unit, unit, damage, mag_damage));
    } else {
        start(Dead(target_unit, unit, mag_damage));
    }
}

// For a while, beginning with the first deadly blow, as long as an ally stands beside him.
bool Battle_Control::saved_by_immortality(Unit_Battle& target, const Unit_Battle& attacker) {
    const Passive* immortality = target.passive(death_can_wait);
    // Who is immortal himself can't kill.
    if (!immortality || allies(target).size() < 2) return attacker.Unit_passive.Positive.has(death_can_wait);
    if (target.Unit_passive.Positive.has(death_can_wait)) return true;
    if (target.trigger_231) return false;
    target.trigger_231 = true;
    bless(target, {.type = death_can_wait, .time = static_cast<int>(immortality->value[1])});
    return true;
}
