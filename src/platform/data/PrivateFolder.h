#pragma once

#include <QString>

// A folder that only its owner may read, with all that this program writes from now on.
class PrivateFolder {
public:
    static bool open(const QString &path); // and creates it; false if that can't be done
};
