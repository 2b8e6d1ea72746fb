#include "server/replies.h"

#include "server/account.h"

namespace server {
namespace {

const ReplyRow rows[] = {
    {"U01", login, "fvl.................d..", log_in},
    {"U02", login, "ffvldf...", recover},
    {"U05", game, "fvldupc............t", change_silks},
    {"U17", game, "fvlupc.d", change_region},
    {"U18", game, "fvldupc.t", open_region},
    {"U25", game, "vldupc.t", change_record_server},
};

}  // namespace

const std::span<const ReplyRow> replies = rows;

}  // namespace server
