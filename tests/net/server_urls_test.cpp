/*
 * Selects one server as the player's own and another to look at, and checks that neither choice
 * changes the other's addresses and that nothing is stored.
 */
#include "net/server_urls.h"

#include "stage.h"

TEST(ServerUrls, ThePlayersServerAndTheOneLookedAtAreSelectedApart) {
    Stage stage;
    ServerUrls::SwitchServer(12);
    ServerUrls::SwitchAnotherServer(5);
    EXPECT_EQ(ServerUrls::StatSetUrl, "http://server/s12/stat_set.php");
    EXPECT_EQ(ServerUrls::OtherStatGetUrl, "http://server/s5/stat_get.php");
    EXPECT_EQ(ServerUrls::ViewerMailUrl, "http://server/s_viewer/mail.php");
    EXPECT_FALSE(platform.settings.has("serv")) << "nobody knows yet whether it answers";
}
