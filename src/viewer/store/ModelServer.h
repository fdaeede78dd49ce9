#pragma once

#include "core/net/RestRequest.h"

struct ModelRequest : RestRequest {
    ModelRequest() = default;
    ModelRequest(const RestRequest &request) : RestRequest(request) {}

    bool waitsForLine = false; // as long as it takes; else whoever asks is told soon
};

// Lists of the component library. It knows the user by a cookie and shows its sign-in page to anybody else.
class ModelServer {
public:
    struct Page {
        bool Success = false;
        QByteArray body; // a JSON array of records
        int TotalCount = 0;
    };

    // Signs in first, and once more if the library refuses.
    static TaskOf<Page> ask(ModelRequest request);

    // Unless somebody did since then. False if nobody answers.
    static TaskOf<bool> signIn(int refused = s_signIns);
    static int signIns() { return s_signIns; }
    static void forget() { s_signIns = 0; } // another user or community
    static bool refuses(const HttpReply &reply);

private:
    static inline int s_signIns = 0;
};
