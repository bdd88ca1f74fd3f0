#include "heroes/hero_signs.h"

#include "engine/signs.h"
#include "engine/stand_ins.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"

// A skin is the same hero in another colour.
static void add_skins(const std::string& form, StandIn look) {
    // look is a copy, so the caller's colour isn't touched.
    for (int skin = 1; skin <= 3; ++skin) {
        look.colour = stand_in_for("Skin_" + std::to_string(skin)).colour;
        add_being(form + "_skin_" + std::to_string(skin), look);
    }
}

void add_hero_signs() {
    for (const auto& [type, record] : hero_records())
        for (int form = 0; form < form_count; ++form) {
            // The first sign is the shape, the second, if there is one, the crest.
            const std::vector<std::string> signs = each_sign(record.signs[form]);
            if (signs.empty()) continue;
            // Creatures have no form names; type 100 is added as "Neutral_100".
            const std::string name = is_hero(type) ? record.forms[form] : "Neutral_" + std::to_string(type);
            const StandIn look{.sign = signs[0],
                               .colour = stand_in_for("Class_" + std::to_string(record.hero_class.number)).colour,
                               .form = star_count(form),
                               .crest = at(signs, 1)};
            add_being(name, look);
            if (form >= first_final_form) add_skins(name, look);
        }
}
