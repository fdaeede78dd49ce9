#pragma once

#include "practice/model/Placement.h"

#include <boost/json.hpp>

#include <QString>

#include <map>

// The buildings that the component library knows: parts, and what they share.
class BuildingModel {
public:
    // One or several shapes that belong together, each of one material.
    struct Piece {
        QString material;
        Shape shape;
    };
    // The same as the library keeps it: many parts may share it.
    struct Solid {
        std::vector<std::string> meshes; // their hashes
        std::vector<int> materials;
        Shape::Box box;
        int length = 0; // of its texts
    };
    struct Group {
        Solid solid;
        Placement placement;
    };
    struct Parameter {
        QString name;
        int number; // of the design program; -1 if its users added it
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
        std::string changed = {}; // when
        bool isDeleted = false;
        bool isMeasured = true; // the library told the length of its texts

        Shape::Box box() const;
    };

    Solid solid(std::vector<Piece> pieces);
    std::string property(const Parameter &parameter);

    boost::json::object describe(const Part &part) const; // without what is told on request
    boost::json::object details(const Part &part) const;

    std::map<std::string, Part> parts;                     // by guid
    std::map<std::string, boost::json::object> meshes;     // by hash
    std::map<std::string, boost::json::object> properties; // the same
    boost::json::array files;
    boost::json::array materials;
};
