#pragma once

#include "practice/model/Placement.h"

#include <boost/json.hpp>

#include <QString>

#include <map>

// The buildings in the component library: their parts, and the meshes and properties that parts share.
class BuildingModel {
public:
    // A shape of one material. Several of them make a solid.
    struct Piece {
        QString material;
        Shape shape;
    };
    // Stored geometry, which several parts can share.
    struct Solid {
        std::vector<std::string> meshes; // their hashes
        std::vector<int> materials;
        Shape::Box box;
        int length = 0; // total length of its encoded meshes
    };
    struct Group {
        Solid solid;
        Placement placement;
    };
    struct Parameter {
        QString name;
        int number; // in the design program; -1 if users defined it
        int group;
        QString value;
        QString text = {}; // with its unit
    };
    struct Part {
        std::string guid;
        QString name;
        int category = 0;
        int id = 0; // of the element
        int level = 0;
        std::string file;
        std::vector<Group> groups = {};
        std::vector<std::string> properties = {}; // their hashes
        std::string bestView = {};
        std::string changed = {}; // time of the last change
        bool isDeleted = false;
        bool isMeasured = true; // the library has stored the length of its geometry

        Shape::Box box() const;
    };

    Solid solid(std::vector<Piece> pieces);
    std::string property(const Parameter &parameter);

    boost::json::object describe(const Part &part) const; // without the members that are only sent on request
    boost::json::object details(const Part &part) const;

    std::map<std::string, Part> parts;                     // by guid
    std::map<std::string, boost::json::object> meshes;     // by hash
    std::map<std::string, boost::json::object> properties; // by hash, too
    boost::json::array files;
    boost::json::array materials;
};
