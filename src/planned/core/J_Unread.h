// Types of responses that the app doesn't read.
#pragma once

#include "planned/core/vy_save.h"

struct J_Attachment {
    RECORD(J_Attachment)
    FIELD(int, pindex);
    FIELD(int, messageid);
    FIELD(QString, path);
    FIELD(QString, note);
};

struct J_Message {
    RECORD(J_Message)
    FIELD(int, pindex);
    FIELD(int, building);
    FIELD(int, map);
    FIELD(int, user);
    FIELD(DateTime, time);
    FIELD(QString, reply);
    FIELD(int, type);
    FIELD(QString, title);
    FIELD(QString, message);
    FIELD(QList<J_Attachment>, attachments);
};

struct J_Messages {
    RECORD(J_Messages)
    FIELD(QList<J_Message>, msgs);
};

struct J_Messages_J {
    RECORD(J_Messages_J)
    FIELD(QList<boost::json::value>, msgs);
};

struct J_BuildingAttachment {
    RECORD(J_BuildingAttachment)
    FIELD(int, pindex);
    FIELD(int, relatedbuilding);
    FIELD(int, relatedcategory);
    FIELD(QString, name);
    FIELD(QString, filepath);
};

struct J_BuildingAttachments {
    RECORD(J_BuildingAttachments)
    FIELD(QList<J_BuildingAttachment>, atts);
};

struct J_BuildingAttachmentsTree {
    RECORD(J_BuildingAttachmentsTree)
    FIELD(int, id);
    FIELD(int, root);
    FIELD(int, lft);
    FIELD(int, rgt);
    FIELD(int, lvl);
    FIELD(int, icon_type);
    FIELD(int, active);
    FIELD(int, selected);
    FIELD(int, disabled);
    FIELD(QString, name);
    FIELD(QString, icon);
    FIELD(int, J_readonly);
    FIELD(int, visible);
    FIELD(int, collapsed);
    FIELD(int, movable_u);
    FIELD(int, movable_d);
    FIELD(int, movable_l);
    FIELD(int, movable_r);
    FIELD(int, removable);
    FIELD(int, removable_all);
};

struct J_BuildingAttachmentsTrees {
    RECORD(J_BuildingAttachmentsTrees)
    FIELD(QList<J_BuildingAttachmentsTree>, tree);
};

struct J_buildingPrivilege {
    RECORD(J_buildingPrivilege)
    FIELD(int, building);
    FIELD(int, user);
    FIELD(int, privilege);
};

struct J_BuildingInformation {
    RECORD(J_BuildingInformation)
    FIELD(int, pindex);
    FIELD(double, latitude);
    FIELD(double, longitude);
    FIELD(QString, name);
    FIELD(QString, picname);
    FIELD(int, enable);
    FIELD(J_buildingPrivilege, buildingPrivilege0);
};

struct J_BuildingInformations {
    RECORD(J_BuildingInformations)
    FIELD(QList<J_BuildingInformation>, building);
};

struct J_MapFileInformation {
    RECORD(J_MapFileInformation)
    FIELD(int, pindex);
    FIELD(int, relatedbuilding);
    FIELD(QString, name);
    FIELD(QString, filename);
    FIELD(QString, excel_ifc);
    FIELD(QString, excel_user);
    FIELD(QString, excel_result);
    FIELD(QString, excel_temp);
    FIELD(QString, fileusage);
    FIELD(QString, extra);
    FIELD(int, alive);
    FIELD(DateTime, time);
    FIELD(int, inheritby);
};

struct J_MapFileInformations {
    RECORD(J_MapFileInformations)
    FIELD(QList<J_MapFileInformation>, maps);
};

struct J_MapFileInformation2 {
    RECORD(J_MapFileInformation2)
    static constexpr quint8 TablePos = 13;
    FIELD(int, pindex);
    FIELD(int, relatedbuilding);
    FIELD(QString, Filename);
    FIELD(QString, extra);
    FIELD(DateTime, LastSync);
};

struct J_MapFileInformations2 {
    RECORD(J_MapFileInformations2)
    FIELD(QList<J_MapFileInformation2>, values);
};

struct J_Rebar {
    RECORD(J_Rebar)
    FIELD(int, rebar_diameter);
    FIELD(float, length);
    FIELD(QString, id);
    FIELD(int, countL);
    FIELD(int, countR);
    FIELD(QList<float>, letters);
};

struct J_Rebars {
    RECORD(J_Rebars)
    FIELD(QList<J_Rebar>, rebars);
};

struct J_Values_J {
    RECORD(J_Values_J)
    FIELD(QList<boost::json::value>, values);
};

struct J_Values_J2 {
    RECORD(J_Values_J2)
    FIELD(boost::json::value, values);
};

struct J_Elements {
    RECORD(J_Elements)
    FIELD(QList<halvor_ui::vy_save::vy_Element>, values);
    FIELD(int, count);
    FIELD(int, this_count);
};

struct J_Materials {
    RECORD(J_Materials)
    FIELD(QList<halvor_ui::vy_save::vy_Material>, values);
};

struct J_api_user {
    RECORD(J_api_user)
    FIELD(QList<int>, user_id);
    FIELD(QList<int>, company_id);
    FIELD(QList<int>, u_company_allowed);
    FIELD(QList<QString>, company_name);
    FIELD(QList<QString>, type);
    FIELD(QList<QString>, department_id);
    FIELD(QList<QString>, account);
    FIELD(QList<QString>, username);
    FIELD(QList<QString>, job);
    FIELD(QList<QString>, director_id);
    FIELD(QList<QString>, group_id);
    FIELD(QList<QString>, group_name);
    FIELD(QList<QString>, groups);
    FIELD(QList<QString>, licenses);
    FIELD(QList<QString>, date_logined);
    FIELD(QList<QString>, urnoid);
    FIELD(IntMap<QString>, u_company_names);
};

struct J_Members {
    RECORD(J_Members)
    struct user_pair_building {
        RECORD(user_pair_building)
        FIELD(QString, company_id);
        FIELD(QString, user_id);
        FIELD(QString, building_id);
        FIELD(QString, building_name);
        FIELD(QString, building_director_id);
    };
    FIELD(QList<user_pair_building>, data);
};
