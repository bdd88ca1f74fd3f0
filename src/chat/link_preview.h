// The hero or leader whom news in the chat tell of, as he is at that grade. A tap on his name opens it.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class Unit;

struct NamedHero {
    int Type = 0, Grade = 0;  // type 0: nobody
    bool is_leader = false;
};

// On a text that names one.
class ChatClickItem : public Component {
public:
    NamedHero hero;

protected:
    bool tapped(const Touch& touch) override;
};

struct LinkPreview {
    void OpenChatLinkPreview(const NamedHero& hero);
    SCENE_MEMBERS(Ref<Control_Panel>, Panel_Preview)
    SCENE_NODES(Text_Name_Unit_Chat, Full_Image_Unit_Chat, grade_back_chat, Icon_Class_chat_Info, Star_Chat_info)

    // Of a leader his skill.
    SCENE_NODES(info_right_chat_leader, Text_level_skill_chat, ramka_skill_leader_chat, Text_passive_leader_name_chat)

    // Of a hero his stats, and his passives, of which one is told.
    SCENE_NODES(info_right_chat_hero, Text_Max_Chat_HP, Text_Max_Chat_Damage, Text_Max_Chat_Defense,
                Text_Max_Chat_Speed)
    SCENE_MEMBERS(Ref<Unit>, ChatUnit)
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};
    SCENE_MEMBERS(Nodes, ramka_skill_EnemyPreview)
    SCENE_NODES(Ramka_Selected_Skill_chat, Text_Skill_Info_Chat_name, Text_Skill_Info_Chat)
    void GetPassivePreview(const std::string& subStrings);

private:
    void tell_of_leader(const NamedHero& leader);
    void tell_of_hero(const NamedHero& hero);
};
