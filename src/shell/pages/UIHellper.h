#pragma once

#include <QString>

#include <utility>

class UIHellper {
public:
    static std::pair<QString, QString> GetUserInfo(); // the user's name and the community's
};
