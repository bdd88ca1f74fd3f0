// What scene files may put on a node.
#include "net/check_new_day.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_select.h"

COMPONENTS(CheckNewDay, CheckSession, ErrorList, ErrorCheck, Server_select)
