// Carries one request to a game server and its reply back, without ever making the game wait.
#pragma once
#include <chrono>
#include <string>

struct addrinfo;

namespace NetF {

// 0 idle: the last request has ended, and the error and the reply tell how. 1 connecting, 2 connected, 3 sending,
// 4 waiting for the reply.
inline int gNetStatus = 0;
inline int gNetError = 0;           // 1 no connection, 2 connected too late, 3 the transfer failed
inline std::string gNetReceiveStr;  // ends with PubF::gInd; the server may have sent more behind it

void NetConnect(std::string lIPAddress, int lPort, std::string lSendMsg);
void Update(float seconds);  // every frame
void NetClose();             // gives the request up
bool may_have_sent();        // the request that has ended: the server may have heard it

// Tries the addresses of a host in turn, each for its share of the time that is left, so that a silent one cannot use
// it all up. Returns the socket, or -1. It waits: not for the main thread.
int connect_to_any(const addrinfo* addresses, std::chrono::microseconds time);

}  // namespace NetF
