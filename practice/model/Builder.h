#pragma once

#include "practice/model/BuildingModel.h"
#include "practice/model/Plan.h"

#include <functional>
#include <random>

// Creates a building floor by floor.
class Builder {
public:
    // Category numbers of the design program.
    enum Category {
        Walls = -2000011,
        Windows = -2000014,
        Doors = -2000023,
        Floors = -2000032,
        Roofs = -2000035,
        Ceilings = -2000038,
        Furniture = -2000080,
        Stairs = -2000120,
        Rooms = -2000160,
        CurtainWallPanels = -2000170,
        CurtainWallMullions = -2000171,
        Railings = -2000175,
        Levels = -2000240,
        ElectricalEquipment = -2001040,
        LightingFixtures = -2001120,
        MechanicalEquipment = -2001140,
        PlumbingFixtures = -2001160,
        Site = -2001260,
        StructuralFoundation = -2001300,
        StructuralFraming = -2001320,
        StructuralColumns = -2001330,
        Topography = -2001340,
        SpecialityEquipment = -2001350,
        Planting = -2001360,
        DuctCurves = -2008000,
        DuctTerminal = -2008013,
        PipeCurves = -2008044,
        PipeFitting = -2008049,
        PipeAccessory = -2008055,
        SecurityDevices = -2008079,
        FireAlarmDevices = -2008085,
        Sprinklers = -2008099,
        CableTray = -2008130,
        Rebar = -2009000,
    };
    // Group numbers of parameters.
    enum Group {
        Identity = -5000100,
        Dimensions = -5000101,
        Mechanical = -5000113,
        Phasing = -5000114,
        Constraints = -5000119,
    };
    struct Storey {
        QString name;
        float floor;  // its height above the street
        float height; // height up to the next storey
        Plan plan;
        bool isFirst = false;
        bool isLast = false;

        float ceiling() const { return floor + height - slab; }
        bool isUnderground() const { return floor < 0; }
    };
    static constexpr float slab = 0.2f;

    using Part = BuildingModel::Part;
    using Solid = BuildingModel::Solid;
    using Parameters = std::vector<BuildingModel::Parameter>;
    using Pieces = std::vector<BuildingModel::Piece>;

    // Both model files of a building have the same floors, but those of the services are slightly higher.
    Builder(BuildingModel &model, std::string houseFile, std::string servicesFile);

    void begin(const Storey &storey); // sets the floor of the following parts
    Part &add(const QString &name, Category category, const Solid &solid, const Placement &placement = {},
              const Parameters &parameters = {}, const std::string &guid = {});
    Solid solid(Pieces pieces) { return m_model.solid(std::move(pieces)); }
    const Solid &shared(const QString &name, const std::function<Pieces()> &make); // created at the first use

    void describe(Part &part, const Parameters &parameters);
    void rememberView(Part &part, const QVector3D &eye, const QVector3D &target) const;

private:
    int addLevel(const Storey &storey, const std::string &file, float raised);

    BuildingModel &m_model;
    const std::string m_house;
    const std::string m_services;
    const Storey *m_storey = nullptr;
    int m_houseLevel = 0;
    int m_servicesLevel = 0;
    int m_lastId = 310000;
    std::mt19937 m_random;
    std::map<QString, Solid> m_shared;
};

// The parts of a floor that each function adds.
namespace Builders {
void frame(Builder &builder, const Builder::Storey &storey);
void rooms(Builder &builder, const Builder::Storey &storey);
void walls(Builder &builder, const Builder::Storey &storey);
void services(Builder &builder, const Builder::Storey &storey);
} // namespace Builders
