#pragma once

#include <string>

// Variations in the behaviour of the servers, for tests in the same process. For failing requests see Fault.
struct Habits {
    int tokenSeconds = 3600;        // lifetime of new access tokens
    int tokenLength = 0;            // minimum length of new codes and tokens in characters
    bool keepsRefreshToken = false; // a renewal returns no new refresh token, and the old one stays valid
    bool countsPages = true;        // the push server returns the number of pages of messages
    // The repair back end returns the data of this account to all users; empty for their own.
    std::string takesAllFor = {};

    // The servers also process a form with photos that broke off on its way, like Apache with PHP. Otherwise,
    // they refuse it.
    bool takesHalfForms = false;
    bool keepsReports = false;       // a report that is sent again stays as it is, and isn't overwritten
    bool givesRepliesStatus = false; // 新件, like new reports

    // How the back ends change what a device has sent.
    bool encodesPhotos = false; // photos of facilities are encoded anew, which changes their `pic_md5`
    bool dropsBlanks = false;   // at the ends of texts
    bool knowsEmoji = true;     // otherwise "?" replaces them
    bool endsLinesWithCrLf = false;
    bool setsUdate = false; // to the time at which the row arrives
    // Changes are dated by the second in which they happen, and every third one up to four seconds too early,
    // as by a server whose clock is slow. Otherwise, they get a later time than any that a device has seen.
    bool datesEarly = false;
    // The response to an edit contains the row as the device has sent it, not as it is stored.
    bool returnsSent = false;

    static constexpr char newEncoding[] = "encoded anew"; // programs ignore what follows a picture
};
