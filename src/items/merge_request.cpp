// Two special artefacts that are alike become one of the next level, in the bag or on the hero who wears one of them.
#include "heroes/unit.h"
#include "items/artefacts.h"
#include "items/hero_equipment.h"
#include "items/merge.h"
#include "items/worn_artefacts.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "settings/music.h"

OPERATIONS(Merge, M_StartMerge)

namespace {

// While the two become one, no button answers.
struct Merging {
    Merging() { Control_Panel::is_anim = true; }
    ~Merging() { Control_Panel::is_anim = false; }
};

Task<std::optional<SpecialArtefact>> ask_for_merge(Ref<Item> artefact, Ref<Item> copy, Ref<Unit> wearer) {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form("m_StartMerge")
                                                                  .add("id_item_1", artefact->Id)
                                                                  .add("id_item_2", copy->Id)
                                                                  .add("replace_id", wearer ? wearer->Unit_ID : 0));
    co_return reply ? read_new_special_artefact(split(reply.text, mark::dash)) : std::nullopt;
}

void use_up(Ref<Item> artefact) {
    std::erase(Inventory::Inv->All_Inventory_SpecialArt, artefact);
    std::erase(Inventory::Inv->All_Inventory_SpecialArtEquip, artefact);
    artefact->node()->destroy();
}

// The player sees what came out: among all things, if that tab is open, or else among its kind.
void show_in_bag() {
    constexpr int all_tab = 0, special_tab = 5;
    const Ref<SwitchButton> open = SwitchButton::SelectedInventory;
    const int tab = !open || open->ValueSwitch == all_tab ? all_tab : special_tab;
    if (tab == special_tab) Merge::MRG->Button_Inv_SpecialArt->SwitchInventory(tab);
    Game_Control::GC->SortInventory(tab, false);
}

}  // namespace

void Merge::M_StartMerge() {
    if (!Control_Panel::ignores_presses()) start(StartMergeRequest());
}

Task<> Merge::StartMergeRequest() {
    const Ref<Item> artefact = SelectedSpecial_Inventory, copy = SelectedSpecial_Copy;
    const Ref<Unit> wearer = artefact->UnitArtEquip;
    enable(Button_Artefact_StartMerge, false);
    const auto answer = co_await ask_for_merge(artefact, copy, wearer);
    if (!answer) co_return;

    use_up(artefact);
    use_up(copy);
    const Ref<Item> merged = SelectedSpecial_Inventory = add_special_artefact(*answer);
    exit_after_merge = true;
    if (!wearer) {
        show_in_bag();
        CheckBestArtefactSpecial(false);
    }
    const Merging merging;
    Ramka_Merge->play();
    Music::play_sound(Ramka_Merge);
    co_await seconds(0.66);
    if (wearer) {
        put_on(*wearer, merged);
        show_new_equipment(*wearer, false);
    }
    co_await seconds(0.44);
    PrepareMergeItem();
}
