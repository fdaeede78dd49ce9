#pragma once

#include "practice/model/Machines.h"

#include <QByteArray>

#include <deque>

// One building as it stands in the component library: two model files with the parts of its storeys.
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

    // The storey of a file name that the model gives; null if there is none.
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
    std::deque<Storey> m_storeys; // from the lowest
};
