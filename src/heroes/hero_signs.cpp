#include "heroes/hero_signs.h"

#include "engine/stand_ins.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

// Final forms of one type differ by their crests.
static std::string crest_of(int form) {
    return form < first_final_form ? "" : stand_in_for("Crest_" + std::to_string(form - first_final_form + 1)).sign;
}

// A skin is the same hero in another colour.
static void add_skins(const std::string& form, StandIn look) {
    for (int skin = 1; skin <= 3; ++skin) {
        look.colour = stand_in_for("Skin_" + std::to_string(skin)).colour;
        add_being(form + "_skin_" + std::to_string(skin), look);
    }
}

void add_hero_signs() {
    for (const auto& [type, record] : hero_records()) {
        StandIn look{.sign = record.sign,
                     .colour = stand_in_for("Class_" + std::to_string(record.hero_class.number)).colour,
                     .form = 1};
        if (!is_hero(type)) add_being("Neutral_" + std::to_string(type), look);
        for (int form = 0; form < form_count; ++form) {
            look.form = star_count(form);
            look.crest = crest_of(form);
            if (record.forms[form].empty()) continue;
            add_being(record.forms[form], look);
            if (form >= first_final_form) add_skins(record.forms[form], look);
        }
    }
}
