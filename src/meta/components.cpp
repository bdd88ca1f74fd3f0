// What scene files may put on a node, of the classes that are only read and written.
#include "meta/colorblind.h"
#include "meta/hold_to_record.h"

COMPONENTS(HoldToRecord)
MEMBERS(Colorblind, Slider_Colorblind, Galka_Colorblind)
