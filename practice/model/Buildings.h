#pragma once

#include "practice/model/House.h"

#include <map>

class ServerTables;

// The communities' buildings in the component library. Their model is created at the first request.
class Buildings {
public:
    explicit Buildings(const ServerTables &tables) : m_tables(tables) {}

    void open(int community); // adds the first building of the community

    BuildingModel &model();                  // the model of all buildings
    QByteArray draw(const QString &picture); // null if there is none
    void repeat(int parts); // adds copies of the buildings side by side until the model has this many parts

private:
    House::Facts facts(int community) const;

    const ServerTables &m_tables;
    BuildingModel m_model;
    std::map<int, std::unique_ptr<House>> m_houses; // by community; null until it is created
    std::map<QString, QByteArray> m_pictures;
};
