// Buying an offer, and what the shop changes once the server has credited it.
#include "engine/numbers.h"
#include "engine/words.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_records.h"
#include "heroes/skin_control.h"
#include "heroes/skin_progress.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "player/select_avatar.h"
#include "shop/beginner_packs.h"
#include "shop/iap_control.h"
#include "shop/products.h"
#include "shop/progress_passes.h"
#include "shop/rewarded_ads.h"
#include "story/tutorial.h"

OPERATIONS(IAP_Control, SelectSkinDataPurchase, SelectSkinSale)

namespace {

using Shop = IAP_Control;
Shop& shop() { return *Shop::IAPC; }

// The flag is checked first because DisableFirstPurchaseCrystal lowers the sparks from where they
// are now; a second call would lower them again.
void use_up_doubling(int pack) {
    if (!shop()._alreadyPurchasedCrystal[pack - 1]) shop().DisableFirstPurchaseCrystal(pack);
}

// The days are added before the card is redrawn, since DisablePurchaseMonthBasic writes them into
// its text.
void extend_basic_card(int) {
    shop()._daysCardMonthDays_Basic = sum(shop()._daysCardMonthDays_Basic, days_of_a_card);
    shop().DisablePurchaseMonthBasic();
}
void extend_premium_card(int) {
    shop()._daysCardMonthDays_Premium = sum(shop()._daysCardMonthDays_Premium, days_of_a_card);
    shop().DisablePurchaseMonthPremium();
}

// The first of a kind has no number.
void begin_campaign_pass(int number) { begin_pass(progress_passes()[number == 2 ? 1 : 0]); }
// In progress_passes() the campaign passes stand at 0 and 1, the dungeon passes at 2 and 3.
void begin_dungeon_pass(int number) { begin_pass(progress_passes()[number == 2 ? 3 : 2]); }

void skip_advertisements(int) {
    RewardedAds::RA->have_skip_ads = true;
    RewardedAds::RA->skip_advertisements();
    RewardedAds::RA->CheckCanCollectBonusAds();
}

constexpr bool is_sold(int skin) { return skin == 1 || skin == 2; }  // the other one comes by victories

// It was bought in today's sale, or in the window of the hero's looks, which shows it at once.
void own_chosen_skin(int) {
    const FormSkins* skins = form_skins(Shop::Skin_Grade);
    // Only skins 1 and 2 of a hero whose grade has skins are entered as owned here.
    if (skins && is_hero(Shop::Skin_Type) && is_sold(Shop::Skin_Number))
        own_skin(Shop::Skin_Type, *skins, Shop::Skin_Number);
    ++Skin_Control::Skin_global_power;
    // The window shows the selected hero, so it is redrawn only if the skin belongs to that hero's
    // type.
    if (!Unit::SelectedUnit || Unit::SelectedUnit->Type != Shop::Skin_Type) return;
    Skin_Control::SC->ShowPowerText();
    Skin_Control::SC->ShowButtons();
}

// Marks today's offers that match the chosen skin in type, grade and number, and redraws the sale.
// After that it goes the same way as a skin bought from the hero's window; the 0 passed on is not
// used there.
void own_skin_on_sale(int) {
    Skin_Control& sale = *Skin_Control::SC;
    for (std::size_t i = 0; i < sale.Sale_type.size(); ++i)
        if (sale.Sale_type[i] == Shop::Skin_Type && sale.Sale_grade[i] == Shop::Skin_Grade &&
            sale.Sale_Number[i] == Shop::Skin_Number)
            sale.Sale_Sold[i] = 1;
    sale.ShowSkinsSale();
    own_chosen_skin(0);
}

// Of the page that is shown, whatever the product says.
void mark_first_vip_pack(int) { shop().already_get_vip_purchase_1[shop().selectedWindowVip - 1] = true; }
// Pages count from 1 and the flags from 0: page 3 marks entry 2.
void mark_second_vip_pack(int) { shop().already_get_vip_purchase_2[shop().selectedWindowVip - 1] = true; }

void open_daily_keys(int chest) { (chest == 2 ? shop().forever_open_key_2 : shop().forever_open_key_3) = 1; }

void choose_equipment(Form& form, int) {
    form.add("set", shop().selectedSetEquip).add("class", shop().selectedClassEquip);
}
// The eyes were chosen per pack, and packs count from 1: pack 3 sends entry 2 of Selected_Essence.
void choose_eyes(Form& form, int pack) { form.add("essence", at(shop().Selected_Essence, pack - 1)); }
void choose_skin(Form& form, int) {
    form.add("type", Shop::Skin_Type).add("grade", Shop::Skin_Grade).add("number", Shop::Skin_Number);
}

// Holds references only, so it must not outlive the call in OnSucess that builds it.
struct Credited {
    const Product& product;
    int number;
    const std::string& answer;
};

void show_crystals(const Credited& it) { shop().VisualGetRewardCrystal(it.answer); }
void show_guild_coins(const Credited& it) { shop().VisualGetRewardGuild(it.answer); }
void show_equipment(const Credited& it) { shop().VisualGetRewardEquip(it.answer); }
void show_special_equipment(const Credited& it) { shop().VisualGetRewardEquipSpecial(it.answer); }
void show_beginner_pack(const Credited& it) { shop().VisualGetRewardNewbie(it.answer, it.number); }
// The crystals are taken from the product's own first gift, not from the answer.
void show_vip_pack(const Credited& it) { shop().VisualGetRewardVip(it.answer, it.product.gives.at(0)[1]); }
void show_suns(const Credited& it) { shop().VisualGetRewardSun(it.answer); }
void show_eyes(const Credited& it) { shop().VisualGetRewardMastery(it.answer); }
void show_contracts(const Credited& it) { shop().VisualGetRewardContract(it.number >= 5, it.answer); }
void show_keys(const Credited& it) { it.number == 2 ? shop().VisualGetReward_key2() : shop().VisualGetReward_key3(); }

// By what the names of its products begin with.
struct Kind {
    std::string_view name;
    void (*change)(int number) = nullptr;              // in the shop
    void (*show)(const Credited&) = nullptr;           // and credit what the player gets
    void (*choose)(Form& form, int number) = nullptr;  // tells the server what he wants
};
// The table is searched from the top and the first name that fits wins. So skin_1_sale has to
// stand before skin_: the other way round, a skin from the sale would be credited by
// own_chosen_skin and its offer would not be marked as sold. A new name that begins like an
// existing one must go above it.
const Kind kinds[] = {
    {"crystal", use_up_doubling, show_crystals},
    {"test", nullptr, show_crystals},
    {"month_basic", extend_basic_card, show_crystals},
    {"month_premium", extend_premium_card, show_crystals},
    {"campaign_progress", begin_campaign_pass},
    {"dungeon_progress", begin_dungeon_pass},
    {"skip_ad", skip_advertisements},
    {"guild", nullptr, show_guild_coins},
    {"equip_", nullptr, show_equipment, choose_equipment},
    {"special_equip_", nullptr, show_special_equipment},
    {"newbie_", count_beginner_pack, show_beginner_pack},
    {"vip_summon_", mark_first_vip_pack, show_vip_pack},
    {"vip_resources_", mark_second_vip_pack, show_vip_pack},
    {"sun_", nullptr, show_suns},
    {"mastery_", nullptr, show_eyes, choose_eyes},
    {"contract_", nullptr, show_contracts},
    {"skin_1_sale", own_skin_on_sale, nullptr, choose_skin},
    {"skin_", own_chosen_skin, nullptr, choose_skin},
    {"forever_key_", open_daily_keys, show_keys},
};
constexpr Kind unknown{};
// A key that fits a name but belongs to no product counts as unknown, too. So whoever gets a kind
// with functions in it can rely on find_product(key) finding something, as OnSucess does.
const Kind& kind_of(std::string_view key) {
    const auto kind = std::ranges::find_if(kinds, [&](const Kind& one) { return key.starts_with(one.name); });
    return kind == std::end(kinds) || !find_product(key) ? unknown : *kind;
}

// Heroes thank the player for his first purchase.
void ready_first_gift() {
    Game_Control& menu = *Game_Control::GC;
    // FirstPurchase is 0 before the first purchase, 1 while the gift waits and 2 once
    // take_first_gift has collected it. Only the step from 0 is made here, so later purchases
    // change nothing.
    if (menu.FirstPurchase != 0) return;
    menu.FirstPurchase = 1;
    if (!Tutorial::TUT->Button_FirstGift->shown()) return;
    enable(menu.Button_GetRewardFirstGift, true);
    menu.Red_Point_FirstPurchase->show();
    menu.Red_Point_FirstPurchase_Root->show();
}

}  // namespace

// Asks the server for the product and credits it only if a good reply comes back. The key travels
// without product_prefix, which is put in front again because OnSucess expects the full product
// ID. What the player chose, such as a skin or a set, is read from the shop's fields when the form
// is built, so it must be set before this call.
Task<> IAP_Control::Purchase(std::string key) {
    const Blocked blocked;
    Form form = session_form("m_purchaseOffer").add("product", key);
    if (const auto choose = kind_of(key).choose) choose(form, ProductName(key).number);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (reply) OnSucess(std::string(product_prefix) + key, reply.text);
    co_await seconds(0.2);
}

// Takes a credited purchase over into the game: first the shop's own state by the kind's change,
// then the rewards by its show, and last the VIP points. The number comes out of the product's
// name.
void IAP_Control::OnSucess(const std::string& productID, const std::string& value) {
    ready_first_gift();
    const bool ours = productID.starts_with(product_prefix);
    const std::string key = ours ? productID.substr(product_prefix.size()) : "";
    const Product* product = find_product(key);
    const Kind& kind = kind_of(key);
    const int number = ProductName(key).number;
    if (kind.change) kind.change(number);
    // Comes after change, because count_beginner_pack raises the counter there and the last pack
    // may just have been used up.
    close_beginner_offer();
    // product is not null here: kind_of gives a kind with functions only for a key that
    // find_product knows.
    if (kind.show) kind.show({*product, number, value});
    add_vip_points(product ? product->points : 0);
}

// Needs a selected unit. The three statics set here are what choose_skin sends and own_chosen_skin
// credits, so this has to run before Purchase, and they must stay unchanged until its answer has
// been handled.
void IAP_Control::SelectSkinDataPurchase(int value) {
    Skin_Type = Unit::SelectedUnit->Type;
    Skin_Grade = Unit::SelectedUnit->Grade;
    Skin_Number = value;
}

// The three lists run in parallel: the same index gives one offer's type, grade and number.
void IAP_Control::SelectSkinSale(int value) {
    const Skin_Control& sale = *Skin_Control::SC;
    Skin_Type = at(sale.Sale_type, value);
    Skin_Grade = at(sale.Sale_grade, value);
    Skin_Number = at(sale.Sale_Number, value);
}
