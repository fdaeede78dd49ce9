#pragma once

#include <httplib.h>
#undef p_type // a macro of resolv.h, but here the name of a column

#include <string>
#include <vector>

// A received form of any encoding, with its fields in their order.
struct SentForm {
    struct Field {
        std::string name;
        std::string value;
        std::string file; // name of an uploaded file
    };

    bool inParts = false;
    bool isWhole = true; // otherwise the connection broke off, or stalled for too long
    std::vector<Field> fields;

    // Reads the content in a handler, because the library's lists lose the order. The last file of half a
    // form is left out, as in PHP.
    static SentForm read(const httplib::Request &request, const httplib::ContentReader &content);

    // Decodes "name=value&…" from a form or an address.
    static std::vector<Field> decode(const std::string &pairs);
};
