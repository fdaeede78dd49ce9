#pragma once

#include <QString>

#include <utility>

class UIHellper {
public:
    static std::pair<QString, QString> GetUserInfo(); // names of the user and the community
};
