#pragma once

#include "practice/model/Machines.h"

#include <QByteArray>

#include <deque>

// A building in the component library. It has two model files, with the parts of all floors.
class House {
public:
    struct Facts {
        int community;
        QString name;
        int floors, basements;
        QStringList stairs;
        std::vector<Machine> machines;
    };
    explicit House(Facts facts);

    void build(BuildingModel &model) const;

    // Draws the plan with a file name from the model; null if there is none.
    QByteArray drawPlan(const QString &picture) const;

private:
    using Storey = Builder::Storey;

    void addStorey(const QString &name, float height, const QStringList &lists);
    QStringList machineRooms(const QString &floor) const;
    QString picture(const Storey &storey) const;
    void addFiles(BuildingModel &model) const;
    void addMaterials(BuildingModel &model) const;
    std::string file(const char *part) const;

    const Facts m_facts;
    std::deque<Storey> m_storeys; // from bottom to top
};
