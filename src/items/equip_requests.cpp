// Putting artefacts on the selected hero and taking them off, normal or special ones by the tab that is open. The
// server only agrees or refuses.
#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/hero_equipment.h"
#include "items/worn_artefacts.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "story/story.h"

OPERATIONS(SendData, M_EquipBestArt, M_UnequipArtifact)

namespace {

void show_change(Unit& hero, MenuSound sound) {
    show_new_equipment(hero, true);
    Control_Panel::close_around(Game_Control::GC->Panel_Artefacts_Info);
    Game_Control::GC->play_sound(sound);
}

// What is put on flashes, and a weapon rings.
void put_on_and_show(Unit& hero, const std::vector<Ref<Item>>& artefacts) {
    MenuSound sound = MenuSound::put_on;
    for (const auto& artefact : artefacts) {
        // Taken from the artefact and not from the open tab, so it stays right if the tab has
        // changed since the request was sent.
        const Equipment& kind = equipment_of(*artefact);
        put_on(hero, artefact);
        const bool weapon = &kind == &normal_equipment && artefact->art_type == 1;
        sound = weapon ? MenuSound::put_on_weapon : MenuSound::put_on;
        const Ref<ArtefactSlot> place = at((*Inventory::Inv).*kind.slots, artefact->art_type - 1);
        // The artefact is already on the hero at this point. Only the flash is left out when there
        // is no slot to show it or the player is looking at another hero.
        if (!place || Unit::SelectedUnit != &hero) continue;
        place->Blink_color_Art->play();
        place->Particle_effect->play();
    }
    show_change(hero, sound);
}

Form equip_form(const char* method, const Unit& hero) { return session_form(method).add("UnitId", hero.Unit_ID); }

}  // namespace

Task<> SendData::EquipArtifact() {
    Blocked blocked;
    // Hero and artefact are noted before the wait. The answer then applies to the pair that was
    // sent, even if the player has selected others meanwhile.
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Ref<Item> artefact = Item::SelectedArtefact;
    const char* method = equipment_of(*artefact).equip;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, equip_form(method, *hero).add("ArtId", artefact->Id));
    // Without a good reply the hero is left as he was, and leaving the function ends Blocked too.
    if (!reply) co_return;
    put_on_and_show(*hero, {artefact});
}

void SendData::M_EquipBestArt() {
    if (Control_Panel::ignores_presses()) return;
    const Equipment& kind = open_equipment();
    // Of heroes who wear nothing nobody has looked for the best yet.
    if (!wears_any((*Unit::SelectedUnit).*kind.worn)) check_best_artefact(kind, true);
    // Comes after the search, because the request copies the list of improvements as soon as it
    // runs. For a hero who wears nothing that list was emptied by the search through all heroes.
    start(EquipBestArtifact());
}

Task<> SendData::EquipBestArtifact() {
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Equipment& kind = open_equipment();
    // A copy, so what is put on after the answer is exactly what the form named, even if the
    // improvements are worked out anew in between.
    const Artefacts best = (*hero).*kind.better;
    Form form = equip_form(kind.equip_best, *hero);
    // Every place gets a field, numbered from 0, and "0" stands for a place with nothing better.
    // If only the third place has an improvement, the field ending in 2 carries its id and the
    // other five carry "0".
    for (std::size_t i = 0; i < best.size(); ++i)
        form.add(kind.best_field + std::to_string(i), best[i] ? best[i]->Id : std::string("0"));
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    std::vector<Ref<Item>> found;
    // Empty places are dropped, since put_on_and_show reads each artefact without a check.
    std::ranges::copy_if(best, std::back_inserter(found), [](auto& artefact) { return bool(artefact); });
    put_on_and_show(*hero, found);
    if (&kind == &normal_equipment) Story::move_on({{18, 19}});
}

void SendData::M_UnequipArtifact(bool all) {
    // During the upgrade lesson nothing can be taken off, neither one artefact nor all.
    if (Control_Panel::ignores_presses() || Story::TutorialStep == upgrade_lesson) return;
    start(all ? UnequipAllArtifactRequest() : UnequipArtifactRequest());
}

Task<> SendData::UnequipArtifactRequest() {
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Equipment& kind = open_equipment();
    // The slot numbers its type from 1, and the worn list starts at 0. An empty place ends the
    // call here, before anything is blocked or sent.
    const Ref<Item> artefact = at((*hero).*kind.worn, ArtefactSlot::SelectedArtSlot->ArtefactType - 1);
    if (!artefact) co_return;
    Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, equip_form(kind.unequip, *hero).add("ArtId", artefact->Id));
    if (!reply) co_return;
    take_off(*hero, artefact);
    show_change(*hero, MenuSound::take_off);
}

Task<> SendData::UnequipAllArtifactRequest() {
    Blocked blocked;
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Equipment& kind = open_equipment();
    const Reply reply = co_await post(ServerUrls::StatSetUrl, equip_form(kind.unequip_all, *hero));
    if (!reply) co_return;
    // The loop variable is a copy of the reference, so it still holds the artefact while take_off
    // changes what the hero wears. Nothing is sent for the single artefacts, because one request
    // has covered them all.
    for (auto artefact : (*hero).*kind.worn)
        if (artefact) take_off(*hero, artefact);
    show_change(*hero, MenuSound::take_off);
}
