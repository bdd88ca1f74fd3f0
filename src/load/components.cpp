// What scene files may put on a node.
#include "load/load_data.h"
#include "load/send_data.h"

COMPONENTS(LoadData, SendData)
