// What scene files may put on a node.
#include "items/item.h"
#include "mail/mail.h"
#include "mail/open_letter.h"

COMPONENTS(Mail, OpenLetter)
