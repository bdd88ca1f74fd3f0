// Putting artefacts on the selected hero and taking them off. The server only agrees or refuses.
#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/collection.h"
#include "items/hero_equipment.h"
#include "items/inventory.h"
#include "items/worn_artefacts.h"
#include "load/send_data.h"
#include "meta/music.h"
#include "meta/story.h"
#include "net/server_urls.h"
#include "state/game_control.h"
#include "state/int_to_text.h"
#include "ui/control_panel.h"

OPERATIONS(SendData, M_EquipBestArt, M_UnequipArtifact)

namespace {

enum Sound { equip = 0, equip_weapon = 1, unequip = 2 };

void show_new_equipment(Unit& hero, Sound sound) {
    Game_Control& menu = *Game_Control::GC;
    menu.CheckBestArtefact(false);
    show_equipment(hero, true);
    mark_better_artefacts(hero);
    Collection::CO->CheckReadyToCollectArt();

    if (menu.Panel_Artefacts_Info->shown())
        Ref<Control_Panel>(menu.Panel_Artefacts_Info->get<Control_Panel>())->ClosePanel();
    menu.SoundList->sound->clip = at(menu.Sounds, sound);
    if (Music::_Sound) menu.SoundList->sound->play();
}

Form equip_form(const char* method, const Unit& hero) { return session_form(method).add("UnitId", hero.Unit_ID); }

Ref<Item> worn_in_selected_slot(const Unit& hero) {
    return at(hero.Artefacts, ArtefactSlot::SelectedArtSlot->ArtefactType - 1);
}

}  // namespace

Task<> SendData::EquipArtifact() {
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Ref<Item> artefact = Item::SelectedArtefact;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, equip_form("m_equipArtifact", *hero).add("ArtId", artefact->Id));
    if (!reply) co_return;
    put_on(*hero, artefact);
    show_new_equipment(*hero, artefact->art_type == 1 ? equip_weapon : equip);
}

void SendData::M_EquipBestArt() {
    if (Control_Panel::ignores_presses()) return;
    const auto& worn = Unit::SelectedUnit->Artefacts;
    // Of heroes who wear nothing nobody has looked for the best yet.
    if (std::ranges::none_of(worn, [](auto& artefact) { return bool(artefact); }))
        Game_Control::GC->CheckBestArtefact(true);
    start(EquipBestArtifact());
}

Task<> SendData::EquipBestArtifact() {
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const auto best = hero->PotencialArtefacts;
    Form form = equip_form("m_equipBestArtifact", *hero);
    for (std::size_t i = 0; i < best.size(); ++i)
        form.add("ArtId_" + std::to_string(i), best[i] ? best[i]->Id : std::string("0"));
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    for (auto& artefact : best)
        if (artefact) put_on(*hero, artefact);
    show_new_equipment(*hero, equip);
    Story::move_on({{18, 19}});
}

void SendData::M_UnequipArtifact(bool all) {
    constexpr int upgrade_lesson = 19;
    if (Control_Panel::ignores_presses() || Story::TutorialStep == upgrade_lesson) return;
    start(all ? UnequipAllArtifactRequest() : UnequipArtifactRequest());
}

Task<> SendData::UnequipArtifactRequest() {
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Ref<Item> artefact = worn_in_selected_slot(*hero);
    if (!artefact) co_return;
    Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, equip_form("m_unequipArtifact", *hero).add("ArtId", artefact->Id));
    if (!reply) co_return;
    take_off(*hero, artefact);
    show_new_equipment(*hero, unequip);
}

Task<> SendData::UnequipAllArtifactRequest() {
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, equip_form("m_unequipArtifactAll", *hero));
    if (!reply) co_return;
    for (auto artefact : hero->Artefacts)
        if (artefact) take_off(*hero, artefact);
    show_new_equipment(*hero, unequip);
}
