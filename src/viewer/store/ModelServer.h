#pragma once

#include "core/net/RestRequest.h"

struct ModelRequest : RestRequest {
    ModelRequest() = default;
    ModelRequest(const RestRequest &request) : RestRequest(request) {}

    bool waitsForLine = false; // waits for a lost connection as long as necessary, instead of failing early
};

// Reads lists of the component library. The library identifies users by a cookie, and responds with its
// sign-in page if that is missing.
class ModelServer {
public:
    struct Page {
        bool Success = false;
        QByteArray body; // a JSON array of records
        int TotalCount = 0;
    };

    // Signs in if necessary, and again if the library refuses the request.
    static TaskOf<Page> ask(ModelRequest request);

    // Does nothing if there was another sign-in since `refused`. False without a response.
    static TaskOf<bool> signIn(int refused = s_signIns);
    static int signIns() { return s_signIns; }
    static void forget() { s_signIns = 0; } // call it when the user or the community changes
    static bool refuses(const HttpReply &reply);

private:
    static inline int s_signIns = 0;
};
