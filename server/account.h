// Accounts: login and recovery, the silks, and the regions where a player is at home.
#pragma once
#include "server/replies.h"

namespace server {

Record log_in(Request&);
Record recover(Request&);
Record change_silks(Request&);
Record change_region(Request&);
Record open_region(Request&);
Record change_record_server(Request&);

}  // namespace server
