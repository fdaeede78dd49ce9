/*
 * Turns storeys into parts of a BuildingModel. begin() must come first, as it adds a level to each
 * of the two model files and sets the storey, which add() then uses to give every part its level,
 * file and common properties. The storey is kept by pointer, so it must outlive the calls that add
 * its parts.
 */
#include "practice/model/Builder.h"

#include "platform/data/DateTime.h"

#include <QQuaternion>
#include <QUuid>

#include <set>

namespace {

constexpr float foot = 0.3048f;

bool isService(Builder::Category category)
{
    static const std::set<Builder::Category> few{Builder::ElectricalEquipment, Builder::LightingFixtures,
                                                 Builder::MechanicalEquipment, Builder::PlumbingFixtures,
                                                 Builder::SpecialityEquipment};
    // The numbers are negative, so this takes DuctCurves and everything numerically below it, such
    // as CableTray at -2008130. Rebar at -2009000 is lower still, but belongs to the house.
    return few.contains(category) || (category <= Builder::DuctCurves && category != Builder::Rebar);
}

QString millimetres(float metres) { return QString::number(qRound(metres * 1000)) + " mm"; }

} // namespace

Builder::Builder(BuildingModel &model, std::string houseFile, std::string servicesFile)
    : m_model(model), m_house(std::move(houseFile)), m_services(std::move(servicesFile))
{}

void Builder::begin(const Storey &storey)
{
    constexpr float raised = 0.1f;
    m_storey = &storey;
    m_houseLevel = addLevel(storey, m_house, 0);
    m_servicesLevel = addLevel(storey, m_services, raised);
}

int Builder::addLevel(const Storey &storey, const std::string &file, float raised)
{
    Part &level = add(storey.name, Levels, {});
    // add() has filled in the house file and the level of the previous storey, as Levels is no
    // service category.
    level.file = file;
    level.level = level.id;
    const float height = storey.floor + raised;
    // A floor at 3 m, raised by 0.1, gives 10.1706 feet as the value and "3100 mm" as the text.
    describe(level, {{"高程", -1007102, Constraints, QString::number(height / foot), millimetres(height)}});
    return level.id;
}

Builder::Part &Builder::add(const QString &name, Category category, const Solid &solid,
                            const Placement &placement, const Parameters &parameters,
                            const std::string &known)
{
    static const DateTime exported(2025, 3, 4);
    const bool service = isService(category);
    // The generator has its default seed, so the same calls in the same order give the same ids on
    // each run. An extra call changes those of all later parts.
    m_lastId += 1 + int(m_random() % 40);
    // Every Builder starts from the same id and seed, so the file name keeps the guids of
    // different houses apart.
    const QByteArray key = QByteArray::fromStdString(m_house) + QByteArray::number(m_lastId);
    const std::string guid =
        known.empty() ? QUuid::createUuidV5(QUuid(), key).toString(QUuid::WithoutBraces).toStdString()
                      : known;
    Part part{.guid = guid,
              .name = name,
              .category = category,
              .id = m_lastId,
              .level = service ? m_servicesLevel : m_houseLevel,
              .file = service ? m_services : m_house};
    if (!solid.meshes.empty())
        part.groups.push_back({solid, placement});
    part.changed =
        exported.addSeconds(double(m_lastId - 310000)).toString(u"yyyy-MM-ddTHH:mm:ss").toStdString();
    part.isMeasured = m_random() % 16 != 0;
    describe(part, {{"類型", -1002050, Identity, name},
                    {"樓層", -1001352, Constraints, m_storey->name},
                    {"建立的階段", -1012100, Phasing, "新營造"}});
    describe(part, parameters);
    // Replaces a part with the same guid. The reference stays valid while parts are added, since a
    // map does not move its elements.
    return m_model.parts[guid] = part;
}

// Only the name decides: a second call with another `make` still returns the first solid.
const Builder::Solid &Builder::shared(const QString &name, const std::function<Pieces()> &make)
{
    if (!m_shared.contains(name))
        m_shared[name] = solid(make());
    return m_shared[name];
}

void Builder::describe(Part &part, const Parameters &parameters)
{
    for (const auto &parameter : parameters)
        part.properties.push_back(m_model.property(parameter));
}

void Builder::rememberView(Part &part, const QVector3D &eye, const QVector3D &target) const
{
    const auto vector = [](const QVector3D &vector) {
        return boost::json::object{{"x", vector.x()}, {"y", vector.y()}, {"z", vector.z()}};
    };
    const QQuaternion turn = QQuaternion::fromDirection(target - eye, {0, 1, 0});
    boost::json::object rotation = vector(turn.vector());
    rotation["w"] = turn.scalar();
    part.bestView = boost::json::serialize(boost::json::object{{"pos", vector(eye)},
                                                               {"rot", rotation},
                                                               {"fl", m_storey->name.toStdString()},
                                                               {"vwh", eye.y() - m_storey->floor - 1.5f}});
}
