#pragma once

#include "platform/data/Record.h"

// One entry of the language list.
struct Metadata {
    RECORD(Metadata)
    FIELD(QString, Lang);     // its code: "zhtw"
    FIELD(QString, Language); // its name, in the language itself

    QString ToString() const { return "(" + Lang + "/" + Language + ")"; }
};
