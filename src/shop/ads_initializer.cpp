#include "shop/ads_initializer.h"

// Shows the player the stored setting in the language of the game.
void AdsInitializer::ShowAdPlus() {}
