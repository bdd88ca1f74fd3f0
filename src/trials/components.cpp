// What scene files may put on a node.
#include "trials/trial.h"

COMPONENTS(TrialComponent, Trial)
