// The skins that the player owns or works toward, and those on sale today.
#include "heroes/evolution/form_skins.h"
#include "heroes/skin_control.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

struct SkinRecord {
    int type = 0, form = 0;
    int skin = 0;  // 0 is the one that progress brings, 1 and 2 are bought
    int progress = 0;
};

// A record that can't be read is left out and the others still count. The range check matters
// because apply uses the skin number as an index into is_owned.
std::vector<SkinRecord> read_skins(std::string_view list) {
    std::vector<SkinRecord> skins;
    for (const Fields& record : records(split(list, mark::dash), 4)) {
        SkinRecord skin;
        if (take_fields(record, {{0, skin.type}, {1, skin.form}, {2, skin.skin}, {3, skin.progress}}) &&
            skin.skin >= 0 && skin.skin <= 2)
            skins.push_back(skin);
    }
    return skins;
}

void apply(const SkinRecord& skin) {
    const Ref<EvolutionInfoTree> tree = at(Game_Control::GC->AllUnits_Evol, skin.type);
    // A type without a tree, or a form that skins_by_form doesn't list, is ignored.
    const auto form = std::ranges::find(skins_by_form, skin.form, &FormSkins::form);
    if (!tree || form == std::end(skins_by_form)) return;
    if (skin.skin == 0) {
        *tree.*form->progress = skin.progress;
        // The progress is kept in either case, but the skin is owned only from the threshold on.
        // It doesn't add to Skin_global_power, which counts the bought ones.
        if (skin.progress >= free_skin_progress) *tree.*form->is_owned[0] = true;
    } else {
        *tree.*form->is_owned[skin.skin] = true;
        ++Skin_Control::Skin_global_power;
    }
}

bool read_offers(std::string_view list) {
    // Three offers of four fields each, so the second one takes fields 4 to 7. They are read into
    // a local array first, and a failure leaves the present offers alone.
    std::array<int, 12> fields;
    if (!take_fields(split(list, mark::dash), {{0, fields}})) return false;
    Skin_Control& sale = *Skin_Control::SC;
    for (int i = 0; i < 3; ++i) {
        sale.Sale_type[i] = fields[4 * i];
        sale.Sale_grade[i] = fields[4 * i + 1];
        sale.Sale_Number[i] = fields[4 * i + 2];
        sale.Sale_Sold[i] = fields[4 * i + 3];
    }
    return true;
}

bool read_answer(const std::string& answer) {
    // Both look for the same mark, so when the first finds it the second has a value too.
    const auto owned = before_last(answer, mark::tee), offers = after_first(answer, mark::tee);
    // The offers go first: if they can't be read, no skin is applied and the count isn't reset.
    if (!owned || !read_offers(*offers)) return false;
    Skin_Control::Skin_global_power = 0;  // the answer names all, also when the main screen is loaded again
    for (const SkinRecord& skin : read_skins(*owned)) apply(skin);
    Skin_Control::SC->ShowSkinsSale();
    return true;
}

}  // namespace

Task<> LoadData::CheckSkins() {
    return start_up_load(35, ServerUrls::SkinsUrl, session_form("m_checkSkins"), read_answer);
}
