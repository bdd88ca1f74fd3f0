// What scene files may put on a node.
#include "net/account_settings.h"
#include "net/check_new_day.h"
#include "net/check_session.h"
#include "net/download_asset_bundle.h"
#include "net/error_list.h"
#include "net/global_time_sender.h"
#include "net/google_services_checker.h"
#include "net/load_scene.h"
#include "net/login.h"
#include "net/reg_guest.h"
#include "net/server_select.h"

COMPONENTS(AccountSettings, CheckNewDay, CheckSession, DownloadAssetBundle, ErrorList, ErrorCheck, GlobalTimeSender,
           GoogleServicesChecker, Load_Scene, Login, Reg_Guest, Server_select)
OPERATIONS(AccountSettings, CheckMailInput, CheckPasswordInput)
OPERATIONS(ErrorList, CheckError)
