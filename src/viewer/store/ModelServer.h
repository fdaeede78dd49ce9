#pragma once

#include "core/net/RestRequest.h"

// Lists of the component library. It knows the user by a cookie and shows its sign-in page to anybody else.
class ModelServer {
public:
    struct Page {
        bool Success = false;
        QByteArray body; // a JSON array of records
        int TotalCount = 0;
    };

    // Signs in first, and once more if the library refuses.
    static TaskOf<Page> ask(RestRequest request);

    // Unless somebody did since then. False if nobody answers.
    static TaskOf<bool> signIn(int refused = s_signIns);
    static int signIns() { return s_signIns; }
    static void forget() { s_signIns = 0; } // another user or community
    static bool refuses(const HttpReply &reply);

private:
    static inline int s_signIns = 0;
};
