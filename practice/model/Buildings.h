#pragma once

#include "practice/model/House.h"

#include <map>

class ServerTables;

// What the component library knows of the communities' buildings. Each is put up when somebody first asks.
class Buildings {
public:
    explicit Buildings(const ServerTables &tables) : m_tables(tables) {}

    void open(int community); // its first building has a model from now on

    BuildingModel &model();                  // of all
    QByteArray draw(const QString &picture); // null if there is none
    void repeat(int parts);                  // until there are so many, one wing beside the other

private:
    House::Facts facts(int community) const;

    const ServerTables &m_tables;
    BuildingModel m_model;
    std::map<int, std::unique_ptr<House>> m_houses; // null until it is put up
    std::map<QString, QByteArray> m_pictures;
};
