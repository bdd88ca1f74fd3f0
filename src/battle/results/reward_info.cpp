// The window that a tap on a reward of the battle opens.
#include "battle/battle_control.h"
#include "items/artefact_look.h"
#include "items/item_info.h"

// Each call sets both halves of the window, since it keeps what the last reward left there: the
// plain icon shows for an ordinary item, the framed picture for an artefact. Name and description
// serve both.
void ResultScreen::tell_of(const Item& reward) const {
    Icon_Item_info->show(!reward.is_art);
    Icon_Item_info->picture = reward.Sprite_Item->picture;
    Back_Art_Info->show(reward.is_art);
    if (reward.is_art)
        show_artefact(reward, {.picture = Icon_Artefact_info,
                               .glow = Rarity_Effect_info,
                               .mythic_effect = Mythic_Effect_info,
                               .set_back = Artefact_set_back_info,
                               .set = Artefact_set_sprite_info,
                               .class_icon = Artefact_class_Info,
                               .level_back = Text_RootLevel_equip->parent(),
                               .level = Text_RootLevel_equip,
                               .name = Text_Name_Item,
                               .stat_icon = stat_art_icon_info_1,
                               .second_stat_icon = stat_art_icon_info_2});
    // Has to follow show_artefact, which is handed this same node for its name: the text from
    // item_name is the one that stays.
    Text_Name_Item->text = item_name(reward);
    Text_Info_Item->text = item_description(reward);
}
