#pragma once

#include <QString>

// Makes a folder, and every file that this program creates afterwards, readable by its owner only.
class PrivateFolder {
public:
    static bool open(const QString &path); // creates it if necessary; false if nothing can be saved in it
};
