// Pictures, colours and templates that all menus use.
#pragma once

#include "engine/engine.h"

class EvolutionInfoTree;

struct SharedLook {
    // A single picture is named like its member.
    Picture Button_blue{"Button_blue"}, Button_blue_2{"Button_blue_2"}, Button_green{"Button_green"},
        Button_yellow{"Button_yellow"}, Button_gray{"Button_gray"}, Button_gray_2{"Button_gray_2"},
        Button_red{"Button_red"}, Button_small{"Button_small"}, Button_small_black{"Button_small_black"},
        Button_alpha_2{"Button_alpha_2"};
    Picture button_fight{"button_fight"}, button_fight_black{"button_fight_black"};
    Picture Gold_unit_sprite{"Gold_unit_sprite"}, NotGold_unit_sprite{"NotGold_unit_sprite"}, frame1{"frame1"},
        frame2{"frame2"}, starEmpty5{"starEmpty5"};
    Picture Rarity_back{"Rarity_back"}, Rarity_back_Mythic{"Rarity_back_Mythic"}, Sprite_Empty{"Sprite_Empty"};
    Picture icon_attack{"icon_attack"}, icon_health{"icon_health"}, icon_armor{"icon_armor"}, icon_speed{"icon_speed"};
    Picture elite_sprite_active{"elite_sprite_active"}, elite_sprite_inactive{"elite_sprite_inactive"};
    Picture green_checkmark{"green_checkmark"}, red_checkmark{"red_checkmark"};
    Picture icon_health_get{"icon_health_get"}, icon_health_get_black{"icon_health_get_black"};
    Picture mail_gift_received{"mail_gift_received"}, mail_gift_not_received{"mail_gift_not_received"};

    PictureTable Star_unit{"Star_unit", 5}, Star_unit_outline{"Star_unit_outline", 5};
    PictureTable Keys{"Key", 3}, Arena_Ranks_Image{"Arena_Rank", 20}, Rand_ArtImage{"Random_artefact", 6};
    PictureTable Class_Units_Image{"Class", 6}, Class_Units_Image_small{"Class_small", 6};
    PictureTable icon_art_set{"Set", 25}, icon_stats{"Stat", 10}, icon_items{"Item", 52};

    // Materials are named.
    std::string Grayscale = "Grayscale", UI_Breathing = "UI_Breathing";

    SCENE_MEMBERS(Colour, color_red, color_1grade, color_2grade, color_3grade, color_4grade, color_5grade,
                  color_10grade, color_1grade_back, color_2grade_back, color_3grade_back, color_4grade_back,
                  color_5grade_back, color_10grade_back)
    SCENE_MEMBERS(Colour, color_rarity_2, color_rarity_3, color_rarity_4, color_rarity_5, color_rarity_6)
    SCENE_MEMBERS(Colour, Inactive_button, Active_Button, PressedButton_Color, selectUnit_color_gray,
                  selectUnit_color_normal, color_soon_text, color_gold_stats, color_have_art_bonus_upgrade,
                  color_max_exp_unit)
    SCENE_MEMBERS(Colour, mail_unread_color, mail_read_color, mail_selected_color)

    // Templates that lists are filled from.
    SCENE_NODES(Unit_Prefab, Leader_Prefab, Leader_Prefab_Null, Server_Prefab, Avatar_Prefab, Mail_Prefab)
    SCENE_NODES(Inventory_Prefab_Consumables, Inventory_Prefab_LostSoul, Inventory_Prefab_Heroes, Inventory_Prefab_Art)

    // Evolution records by hero type; entry 0 holds no type.
    std::vector<Ref<EvolutionInfoTree>> AllUnits_Evol;

    // By stars: 6 to 10 look like 5, and 11, which only enemies have, like nothing else.
    Colour grade_colour(int stars) const;
    Colour grade_back_colour(int stars) const;
    Colour rarity_colour(int rarity) const;  // of artefacts, from 2 to 6

    // What the player can't pay is red; tells whether he can.
    bool mark_price(Ref<Node> text, int price, int owned) const;
};

int grade_band(int grade);  // 1 to 5: his stars, or 5 for more

// Keeps a pressed button dark while its request runs.
struct Pressed {
    explicit Pressed(Ref<Node> button);
    ~Pressed();
    Pressed(const Pressed&) = delete;

private:
    Ref<Node> button;
};

// Marks a row of a list or the chosen tab: the light becomes its first child, behind all others.
void lay_behind(Ref<Node> light, Ref<Node> row, Vec2 place = {});

// A button that answers shows its coloured face; otherwise it is grey and takes no taps.
void enable(Ref<Node> button, bool answers, Picture face = Picture("Button_blue"),
            Picture grey = Picture("Button_gray"));
