#pragma once

#include <httplib.h>
#undef p_type // resolv.h makes a macro of it; here it is a column

#include <string>
#include <vector>

// A form as it came: its fields in their order, whichever way they were packed.
struct SentForm {
    struct Field {
        std::string name;
        std::string value;
        std::string file; // its name, for a file
    };

    bool inParts = false;
    std::vector<Field> fields;

    // For handlers that read the content themselves: the library's own lists have no order.
    static SentForm read(const httplib::Request &request, const httplib::ContentReader &content);

    // "name=value&…", also of an address.
    static std::vector<Field> decode(const std::string &pairs);
};
