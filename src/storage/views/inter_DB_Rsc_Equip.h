#pragma once

#include "platform/data/Record.h"
#include "storage/queries/db_inter.h"
#include "storage/schema/Codes.h"

class inter_DB_Facility;
class inter_DB_Rsc_Post;
struct DB_Eq_Component;
struct DB_Rsc_Equip;
struct DB_Rsc_Post;

// A facility that a repair report names, with its condition, three photos and the components concerned.
class inter_DB_Rsc_Equip {
public:
    CODES(e_conditionEnum, 正常 = 1, 鬆脫 = 2, 剝落 = 3, 磨耗 = 4, 割損 = 5, 漏洩 = 6, 破損 = 7, 髒污 = 8,
          裂縫 = 9, 變形 = 10, 故障 = 11, 盤點異常 = 21);

    struct ImageDetail {  // one photo slot
        QString FileName; // a local path until it is uploaded
        QString comid;
        QString threadid;

        // Its address, the full size for a negative one, or the path of one that waits. Null without a photo.
        QString GetUrl(float ThumbSize) const;
    };

    // A line for this facility that isn't saved yet.
    static std::shared_ptr<DB_Rsc_Equip> CreateNew(const inter_DB_Rsc_Post &P, const inter_DB_Facility &F);

    explicit inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr); // looks its report up
    inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr, const QString &threadid);

    const std::shared_ptr<DB_Rsc_Equip> Rsc_Equip;
    QString threadid; // of the report: the folder of its photos

    std::shared_ptr<inter_DB_Facility> Facility(); // these two are null if it isn't there any more
    std::shared_ptr<DB_Rsc_Post> Rsc_Post();
    void KeepFacility(const inter_DB_Rsc_Equip &before); // if others deleted it since that was read

    int e_condition() const; // e_conditionEnum
    void Set_e_condition(int condition);
    static QStringList e_condition_LIST();

    QList<ImageDetail> GetImages() const;         // always three
    void ReplaceImage(const QStringList &Images); // all three; an empty list changes nothing. Doesn't save.

    // A component that the table lacks has the category -1.
    db_inter::List<::DB_Eq_Component> DB_Eq_Component() const;
    void Set_DB_Eq_Component(const db_inter::List<::DB_Eq_Component> &components); // saves the line
    void ReplaceComponents(const db_inter::List<::DB_Eq_Component> &components);   // doesn't
    db_inter::List<::DB_Eq_Component> DB_Eq_Component_Selectable();

private:
    std::shared_ptr<inter_DB_Facility> m_Facility;
    std::shared_ptr<DB_Rsc_Post> m_Rsc_Post;
};
