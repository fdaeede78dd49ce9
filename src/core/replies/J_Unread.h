// Types of responses that the app doesn't read.
#pragma once

#include "core/replies/vy_save.h"

#include <boost/json/value.hpp>

// Plain aggregates for messages, building attachments, map files, rebars, model elements and
// users. Wrapper structs hold the lists of records, and some of them keep raw JSON values instead
// of typed rows. The types carry no RECORD or FIELD declarations, unlike the records that are
// registered for reflection. Their numbers have no initial values, so create objects with {} to
// start them at 0.
struct J_Attachment {
    int pindex, messageid;
    QString path, note;
};

struct J_Message {
    int pindex, building, map, user;
    DateTime time;
    QString reply;
    int type;
    QString title, message;
    QList<J_Attachment> attachments;
};

struct J_Messages {
    QList<J_Message> msgs;
};

// Has the same member as J_Messages, but its entries stay unconverted JSON.
struct J_Messages_J {
    QList<boost::json::value> msgs;
};

struct J_BuildingAttachment {
    int pindex, relatedbuilding, relatedcategory;
    QString name, filepath;
};

struct J_BuildingAttachments {
    QList<J_BuildingAttachment> atts;
};

struct J_BuildingAttachmentsTree {
    int id, root, lft, rgt, lvl, icon_type, active, selected, disabled;
    QString name, icon;
    int J_readonly, visible, collapsed, movable_u, movable_d, movable_l, movable_r, removable, removable_all;
};

struct J_BuildingAttachmentsTrees {
    QList<J_BuildingAttachmentsTree> tree;
};

struct J_buildingPrivilege {
    int building, user, privilege;
};

// Holds one privilege record by value, not a list of them for several users.
struct J_BuildingInformation {
    int pindex;
    double latitude, longitude;
    QString name, picname;
    int enable;
    J_buildingPrivilege buildingPrivilege0;
};

struct J_BuildingInformations {
    QList<J_BuildingInformation> building;
};

struct J_MapFileInformation {
    int pindex, relatedbuilding;
    QString name, filename, excel_ifc, excel_user, excel_result, excel_temp, fileusage, extra;
    int alive;
    DateTime time;
    int inheritby;
};

struct J_MapFileInformations {
    QList<J_MapFileInformation> maps;
};

// Differs from J_MapFileInformation in the spelling of Filename and in having LastSync in place of
// time.
struct J_MapFileInformation2 {
    // Belongs to the type and takes no room in the objects of a list.
    static constexpr quint8 TablePos = 13;
    int pindex, relatedbuilding;
    QString Filename, extra;
    DateTime LastSync;
};

struct J_MapFileInformations2 {
    QList<J_MapFileInformation2> values;
};

struct J_Rebar {
    int rebar_diameter;
    float length;
    QString id;
    int countL, countR;
    QList<float> letters;
};

struct J_Rebars {
    QList<J_Rebar> rebars;
};

// Needs an array, whose rows are kept one by one. J_Values_J2 takes a single JSON value of
// whatever shape.
struct J_Values_J {
    QList<boost::json::value> values;
};

struct J_Values_J2 {
    boost::json::value values;
};

struct J_Elements {
    QList<halvor_ui::vy_save::vy_Element> values;
    int count, this_count;
};

struct J_Materials {
    QList<halvor_ui::vy_save::vy_Material> values;
};

// Keeps a list for each property instead of a record for each user. The exception is
// u_company_names, which maps whole numbers to texts.
struct J_api_user {
    QList<int> user_id, company_id, u_company_allowed;
    QList<QString> company_name, type, department_id, account, username, job, director_id, group_id,
        group_name;
    QList<QString> groups, licenses, date_logined, urnoid;
    IntMap<QString> u_company_names;
};

struct J_Members {
    // The ids are texts here, while J_buildingPrivilege has them as numbers.
    struct user_pair_building {
        QString company_id, user_id, building_id, building_name, building_director_id;
    };
    QList<user_pair_building> data;
};
