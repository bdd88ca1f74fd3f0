// What scene files may put on a node.
#include "mail/mail.h"

COMPONENTS(Mail)
