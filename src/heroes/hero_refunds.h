// What the player gets back for a hero whom he dismisses or turns into lost souls, and for a hero's levels.
#pragma once

#include "items/item.h"

struct HeroRefunds {
    SCENE_NODES(Button_dismissHero, Text_YouGet_1, Text_Count_YouGet_1_crystal, Text_Count_YouGet_1_soul)
    SCENE_NODES(Button_resetHero, Text_YouGet_2, Text_Count_YouGet_2, Text_cost_resetHero)
    SCENE_NODES(Button_OtkatHero, Text_YouGet_3, Text_cost_OtkatHero)
    SCENE_MEMBERS(Ref<Item>, YouGetOtkat_Item_1, YouGetOtkat_Item_2)

    // Why not. Dismissed: he has too many stars, or is locked. As lost souls: he is locked, or has no red stars.
    SCENE_NODES(Text_dismissRequest, Text_dismissRequest2, Text_dismissRequest3, Text_dismissRequest4)
};
