/*
 * Turns the facts of one building into storeys and then into a model. The constructor stacks the
 * storeys from the bottom up, each with its plan, and the other methods only read them. build()
 * describes the files and materials first, then lets the Builders fill one storey after the other.
 * Identifiers and picture names are computed from the facts at each use, so separate calls agree,
 * and drawPlan() can find the storey of a picture that addFiles() has listed.
 */
#include "practice/model/House.h"

#include "practice/model/PlanPicture.h"
#include "practice/model/Surface.h"

#include <QUuid>

namespace json = boost::json;

namespace {

constexpr float basement = 3.6f, ground = 4.2f, first = 3.8f, pipes = 2.4f, home = 3.2f;
const QString pipeLevel = "管道層";

std::string text(const QString &text) { return text.toStdString(); }

} // namespace

House::House(Facts facts) : m_facts(std::move(facts))
{
    // The order matters, since each storey starts where the previous one ends. With two basements,
    // the floors are at -7.2 (B2), -3.6 (B1), 0 (1F), 4.2 (2F), 8 (pipes) and 10.4 (3F).
    for (int floor = m_facts.basements; floor > 0; --floor)
        addStorey('B' + QString::number(floor), basement, {"core", "basement"});
    addStorey("1F", ground, {"core", "ground"});
    addStorey("2F", first, {"core", "first"});
    addStorey(pipeLevel, pipes, {"core", "pipes"});
    for (int floor = 3; floor <= m_facts.floors; ++floor)
        addStorey(QString::number(floor) + 'F', home, {"core", "homes"});
    addStorey("RF", home, {"core", "roof"});
    m_storeys.front().isFirst = m_storeys.back().isLast = true;
}

void House::addStorey(const QString &name, float height, const QStringList &lists)
{
    // The lowest floor is chosen so that the ground floor comes out at 0.
    const float floor = m_storeys.empty() ? -basement * float(m_facts.basements)
                                          : m_storeys.back().floor + m_storeys.back().height;
    const bool hasWindows = !name.startsWith('B') && name != pipeLevel;
    m_storeys.push_back({name, floor, height, Plan(lists, machineRooms(name), m_facts.stairs, hasWindows)});
}

// Collects the rooms that the machines of this floor need, each once and in the order of the
// machines, except that the pump room moves to the front.
QStringList House::machineRooms(const QString &floor) const
{
    QStringList rooms;
    for (const Machine &machine : m_facts.machines) {
        // Shafts and lifts are on the plan of every floor.
        const bool isDrawn = machine.space.endsWith("道") || machine.space.contains("梯");
        if (machine.floor == floor && !isDrawn && !rooms.contains(machine.space))
            rooms << machine.space;
    }
    // This room is the largest.
    std::ranges::stable_partition(rooms, [](const QString &room) { return room == "揚水泵浦間"; });
    return rooms;
}

void House::build(BuildingModel &model) const
{
    addFiles(model);
    addMaterials(model);
    // These two names must also be used in addFiles() and addMaterials(), or the builder gets
    // identifiers that aren't listed there.
    Builder builder(model, file("house"), file("services"));
    for (const Storey &storey : m_storeys) {
        builder.begin(storey);
        Builders::frame(builder, storey);
        Builders::rooms(builder, storey);
        Builders::walls(builder, storey);
        Builders::services(builder, storey);
        Builders::machines(builder, storey, m_facts.machines);
    }
}

// A version 5 UUID is a hash of the name, so the same community, building and part give the same
// identifier in every run. Renaming the building changes all its identifiers.
std::string House::file(const char *part) const
{
    const QString name = QString::number(m_facts.community) + '/' + m_facts.name + '/' + part;
    return text(QUuid::createUuidV5(QUuid(), name).toString(QUuid::WithoutBraces));
}

QString House::picture(const Storey &storey) const
{
    // There is no plan of the roof.
    return storey.isLast ? QString()
                         : QStringLiteral("plans/%1/%2.png")
                               .arg(m_facts.community)
                               .arg(storey.name == pipeLevel ? "pipes" : storey.name);
}

QByteArray House::drawPlan(const QString &wanted) const
{
    for (const Storey &storey : m_storeys) {
        // The roof has a null picture name, which compares equal to an empty one. Without the
        // first check, an empty request would draw the roof.
        if (!wanted.isEmpty() && picture(storey) == wanted)
            return PlanPicture::draw(storey.plan);
    }
    return {};
}

void House::addFiles(BuildingModel &model) const
{
    json::object pictures;
    for (const Storey &storey : m_storeys) {
        if (const QString plan = picture(storey); !plan.isNull())
            pictures[text(storey.name)] = text(plan);
    }
    const QPointF middle = PlanPicture::area.center();
    const json::object site{{"SortOrder", 2},
                            {"DPM", PlanPicture::dotsPerMetre},
                            {"PngX", middle.x()},
                            {"PngY", middle.y()},
                            {"NorthRotation", -24},
                            {"FloorDefault", "1F"},
                            {"OverviewIDs", "310001,310002"},
                            {"OverviewBase", "18,24,-46"},
                            {"FloorHide", {text(pipeLevel)}},
                            {"FloorTexture", pictures},
                            {"LoadPlus", {{"1F", "3.8"}}}}; // the lobby is higher than other floors
    const auto add = [&](const char *part, const QString &name, const json::object &extra, bool isDeleted) {
        model.files.push_back(
            {{"guid", file(part)},
             {"comid", m_facts.community},
             {"filename", text(m_facts.name + '_' + name + ".rvt")},
             {"extra", extra},
             {"ItemCount", 0},
             {"updated_at", "2025-03-04T09:00:00"},
             {"deleted_at", isDeleted ? json::value("2025-03-01T18:20:00") : json::value()}});
    };
    add("services", "機電", {{"SortOrder", 1}, {"DPM", 0}}, false);
    add("house", "建築結構", site, false);
    // No parts belong to this file, since build() gives the builder only the other two.
    add("old", "建築結構_舊版", {{"SortOrder", 0}, {"DPM", 10}, {"FloorDefault", "B1"}}, true);
}

void House::addMaterials(BuildingModel &model) const
{
    // Every building lists all surfaces again under its own identifiers. The id decides which of
    // the two files a surface belongs to.
    for (const Surface &material : Surface::all()) {
        json::object images;
        // One picture serves for both colour and relief. Without a picture, the object stays
        // empty.
        if (!material.picture.isEmpty())
            images = {{"generic_bump_map", text(material.picture)},
                      {"generic_diffuse", text(material.picture)}};
        const std::string own = file(material.id < Surface::firstService ? "house" : "services");
        model.materials.push_back({{"guid", own + '-' + std::to_string(material.id)},
                                   {"filename", own},
                                   {"bimid", std::to_string(material.id)},
                                   {"name", text(material.name)},
                                   {"extra",
                                    {{"ID", material.id},
                                     {"Name", text(material.name)},
                                     {"color", text(material.color)},
                                     {"images", images},
                                     {"props", json::array()}}},
                                   {"deleted_at", nullptr}});
    }
}
