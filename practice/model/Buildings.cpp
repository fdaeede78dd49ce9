/*
 * Manages the houses of the communities and the one model that they share. open() only registers a
 * community; its house is built when model() is next called, from the sample words and the
 * facilities in the tables at that time. draw() and repeat() go through model() first, so they
 * work on finished houses.
 */
#include "practice/model/Buildings.h"

#include "practice/model/Surface.h"
#include "practice/sample/Words.h"
#include "practice/sync/ServerTables.h"
#include "storage/records/DB_Facility.h"

#include <QUuid>

// Does nothing for a community that is already registered, so its house is kept.
void Buildings::open(int community) { m_houses.try_emplace(community); }

BuildingModel &Buildings::model()
{
    for (auto &[community, house] : m_houses) {
        if (house)
            continue;
        house = std::make_unique<House>(facts(community));
        house->build(m_model);
    }
    return m_model;
}

// The community must be among the sample words and have a building there.
House::Facts Buildings::facts(int community) const
{
    const Words words = Words::read();
    const auto &building =
        std::ranges::find(words.communities, community, &Words::Community::id)->buildings.first();
    House::Facts facts{.community = community,
                       .name = building.name,
                       .floors = building.floors,
                       .basements = building.basements,
                       .stairs = building.stairs,
                       .machines = {}};
    for (const DB_Facility &facility : m_tables.all<DB_Facility>(community)) {
        // Facilities with neither identifier are left out, as the model could not refer to them.
        const QString guid = facility.guid.isEmpty() ? facility.poc_id : facility.guid;
        if (!guid.isEmpty())
            facts.machines.push_back({guid.toStdString(), facility.name, facility.floor, facility.stair,
                                      facility.space, facility.brand, facility.model, facility.spec});
    }
    if (!facts.machines.empty())
        facts.machines.pop_back(); // one machine was added after the model was made
    return facts;
}

QByteArray Buildings::draw(const QString &picture)
{
    // Builds the missing houses, as the loop below uses each pointer.
    model();
    QByteArray &drawn = m_pictures[picture];
    if (drawn.isNull())
        drawn = Surface::draw(picture);
    for (auto house = m_houses.begin(); drawn.isNull() && house != m_houses.end(); ++house)
        drawn = house->second->drawPlan(picture);
    return drawn;
}

void Buildings::repeat(int parts)
{
    constexpr float wing = 60; // metres between buildings
    std::vector<BuildingModel::Part> originals;
    for (const auto &[guid, part] : model().parts) {
        if (part.category != Builder::Levels)
            originals.push_back(part);
    }
    // With 100 parts, 4 of them levels, and a target of 250, the first copy adds 96 and the second
    // stops after 54. Copies refer to the same meshes, so only the number of parts grows.
    for (int copy = 1; int(m_model.parts.size()) < parts; ++copy) {
        for (size_t i = 0; i < originals.size() && int(m_model.parts.size()) < parts; ++i) {
            BuildingModel::Part part = originals[i];
            // The copy number makes each guid new, yet the same on every run.
            const QByteArray name = QByteArray::fromStdString(part.guid) + QByteArray::number(copy);
            part.guid = QUuid::createUuidV5(QUuid(), name).toString(QUuid::WithoutBraces).toStdString();
            part.id += copy * 1'000'000;
            for (BuildingModel::Group &group : part.groups)
                group.placement.origin += QVector3D(wing * float(copy), 0, 0);
            m_model.parts[part.guid] = part;
        }
    }
}
