// What scene files may put on a node.
#include "shop/energy_control.h"

COMPONENTS(EnergyControl)
