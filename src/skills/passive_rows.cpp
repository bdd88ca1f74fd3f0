// The passives of one unit as a row of icons, the first of them explained.
#include "chat/link_preview.h"
#include "collection/collection.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "skills/passive_text.h"
#include "skills/skill_info.h"
#include "start/bundle_holder.h"

namespace {

// What differs between the panels that show_passives fills. icons is only a reference, so the list
// has to outlive the call. The initializers below go by position, so a new field belongs at the
// end or in each of them.
struct Panel {
    const Nodes& icons;
    void (Skill_Info::*explain)();
    Ref<Node> marker;  // of the icon that is explained
    Nodes texts;       // emptied when there is none
    Ref<Node> opening;
};

// Places aren't closed up: with "12_30/0/5" the first and third icons show and the second is
// hidden.
template <class Holder>
void show_passives(Holder& holder, const std::string& text, const Panel& panel) {
    // Has to come first, since the loop and the explanation both work from the holder's fields. It
    // sets all types to 0 before reading, so a shorter text leaves no old passives showing.
    take_passives(holder, text);
    for (std::size_t place = 0; place < holder.Pas_type.size(); ++place) {
        const int passive = holder.Pas_type[place];
        const Ref<Node> icon = at(panel.icons, place);
        icon->show(passive != 0);
        auto* skill = icon->get<Skill_Info>();
        // A place without a passive keeps its old picture and number; its icon is hidden already.
        if (!skill || !passive) continue;
        // Counted from 0, as the explanation looks the passive up in the holder by this index.
        // Passive 5 in the second place gets number 1 and the picture "passive_5".
        skill->skill_number = static_cast<int>(place);
        skill->selectedImage->picture = bundle_picture("passive_" + std::to_string(passive));
    }

    auto* first = at(panel.icons, 0)->get<Skill_Info>();
    // Only the first place decides: "0/5" shows the second icon but leaves the texts empty. When
    // there is a passive here, the loop has already set the icon's number, which the explanation
    // needs.
    if (first && holder.Pas_type[0]) {
        (first->*panel.explain)();
    } else {
        // Moved far off instead of hidden, because the explanation only sets the marker's parent
        // and position and would never show it again.
        panel.marker->position = {0, -5000};
        for (auto& line : panel.texts) line->text.clear();
    }
    panel.opening->play();
}

}  // namespace

// Fills the same SelectedSlotEvolution that SelectEvolutionInfo reads, so a slot has to be
// selected before the call.
void LoadData::GetPassive(const std::string& subStrings, bool is_player) {
    const auto& menu = *Game_Control::GC;
    EvolutionLinks& form = *EvolutionLinks::SelectedSlotEvolution;
    show_passives(form, subStrings,
                  {menu.ramka_skill_evolution,
                   &Skill_Info::SelectEvolutionInfo,
                   menu.Ramka_Selected_Skill_evol,
                   {menu.Text_Skill_Info_Evol},
                   menu.Panel_Fuse_Info});
    HeroStatCalculator::Calculate_Max_Stats(form.Star, true, false, 0, is_player, Unit::SelectedUnit->Level);
}

// selected_unit_preview has to be set before: it is filled here and read again by the explanation.
void LoadData::GetPassivePreview(const std::string& subStrings) {
    const auto& menu = *Game_Control::GC;
    show_passives(*Unit::selected_unit_preview, subStrings,
                  {menu.ramka_skill_EnemyPreview,
                   &Skill_Info::SelectEnemyPreviewInfo,
                   menu.Ramka_Selected_Skill_enemyPreview,
                   {menu.Text_Skill_Info_Name_EnemyPreview, menu.Text_Skill_Info_EnemyPreview},
                   menu.Panel_PreviewAlpha});
}

// Fills the same unit as GetPassivePreview but uses the nodes of TileMapGrid. It needs the Lab
// explanation, as the other would move the menu's marker and write into the menu's texts.
void LoadData::GetPassivePreviewLab(const std::string& subStrings) {
    const auto& run = *TileMapGrid::TMG;
    show_passives(*Unit::selected_unit_preview, subStrings,
                  {run.ramka_skill_EnemyPreview,
                   &Skill_Info::SelectEnemyPreviewInfoLab,
                   run.Ramka_Selected_Skill_enemyPreview,
                   {run.Text_Skill_Info_Name_EnemyPreview, run.Text_Skill_Info_EnemyPreview},
                   run.Panel_PreviewAlpha});
}

// The explanation finds its unit through Collection::CO, so the text matches only when this is
// called on that object.
void Collection::GetPassivePreview(const std::string& subStrings) {
    show_passives(*SelectedUnit, subStrings,
                  {ramka_skill_Preview,
                   &Skill_Info::SelectCollectionPreviewInfo,
                   Ramka_Selected_Skill_collection,
                   {Text_Skill_Info_collect_name, Text_Skill_Info_collection},
                   {}});
}

void LinkPreview::GetPassivePreview(const std::string& subStrings) {
    show_passives(*this, subStrings,
                  {ramka_skill_EnemyPreview,
                   &Skill_Info::SelectSkillChatInfo,
                   Ramka_Selected_Skill_chat,
                   {Text_Skill_Info_Chat_name, Text_Skill_Info_Chat},
                   {}});
}

Task<> LoadData::LoadPassive(int Type, int Grade, bool is_evol, bool is_player) {
    // A local of the coroutine: it lasts over the wait for the reply and ends on each way out, the
    // early return included.
    Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl,
                                      session_form("m_loadPassive").add("TypeUnit", Type).add("GradeUnit", Grade));
    // Without a reply the passives and their panel stay as they were.
    if (!reply) co_return;
    report("passives of type " + std::to_string(Type) + ": " + reply.text);
    // is_player matters only on this path, where the stats are calculated too.
    if (is_evol) {
        GetPassive(reply.text, is_player);
    } else {
        GetPassivePreview(reply.text);
    }
}
