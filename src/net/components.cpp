// What scene files may put on a node.
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"

COMPONENTS(CheckSession, ErrorList, ErrorCheck, LoadData, SendData)

OPERATIONS(ErrorList, CheckError)
