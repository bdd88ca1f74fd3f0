// What scene files may put on a node.
#include "formations/slot.h"
#include "trials/trial.h"

COMPONENTS(TrialComponent, Trial)
