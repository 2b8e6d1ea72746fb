// What the server tells of running events (U09): the horse sale, daily gifts, missions and the event links.
#pragma once

namespace MainScrF {
void PrepareEvent();  // asks for them, unless they are known for this region and race count
}
