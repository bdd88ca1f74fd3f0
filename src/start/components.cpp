// What scene files may put on a node.
#include "start/download_asset_bundle.h"
#include "start/global_time_sender.h"
#include "start/load_scene.h"
#include "start/login.h"
#include "start/persistent_background.h"
#include "start/reg_guest.h"
#include "start/second_start.h"
#include "start/server_select.h"

COMPONENTS(DownloadAssetBundle, GlobalTimeSender, Load_Scene, Login, PersistentBackground, Reg_Guest, Second_Start,
           Server_select)
