#pragma once

#include "platform/data/Record.h"
#include "storage/queries/db_inter.h"
#include "storage/schema/Codes.h"

class inter_DB_Facility;
class inter_DB_Rsc_Post;
struct DB_Eq_Component;
struct DB_Rsc_Equip;
struct DB_Rsc_Post;

// A facility in a repair report, with its condition, three photos and the affected components.
class inter_DB_Rsc_Equip {
public:
    CODES(e_conditionEnum, 正常 = 1, 鬆脫 = 2, 剝落 = 3, 磨耗 = 4, 割損 = 5, 漏洩 = 6, 破損 = 7, 髒污 = 8,
          裂縫 = 9, 變形 = 10, 故障 = 11, 盤點異常 = 21);

    struct ImageDetail {  // one photo slot
        QString FileName; // a local path until it is uploaded
        QString comid;
        QString threadid;

        // The photo's address, or its local path until it is uploaded. Null without a photo. A negative size
        // selects the original.
        QString GetUrl(float ThumbSize) const;
    };

    // A new record for this facility that isn't saved yet.
    static std::shared_ptr<DB_Rsc_Equip> CreateNew(const inter_DB_Rsc_Post &P, const inter_DB_Facility &F);

    explicit inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr); // also finds the report's threadid
    inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr, const QString &threadid);

    const std::shared_ptr<DB_Rsc_Equip> Rsc_Equip;
    QString threadid; // the report's threadid: the folder of its photos

    std::shared_ptr<inter_DB_Facility> Facility(); // null if it no longer exists, like Rsc_Post()
    std::shared_ptr<DB_Rsc_Post> Rsc_Post();
    // Takes the facility from `before` if it was deleted since then.
    void KeepFacility(const inter_DB_Rsc_Equip &before);

    int e_condition() const; // e_conditionEnum
    void Set_e_condition(int condition);
    static QStringList e_condition_LIST();

    QList<ImageDetail> GetImages() const;         // always three elements
    QList<ImageDetail> WaitingImages() const;     // unsent photos without a free slot
    void ReplaceImage(const QStringList &Images); // all three, or none for no change; doesn't save

    // Unknown components have the category -1.
    db_inter::List<::DB_Eq_Component> DB_Eq_Component() const;
    void Set_DB_Eq_Component(const db_inter::List<::DB_Eq_Component> &components); // saves the record
    void ReplaceComponents(const db_inter::List<::DB_Eq_Component> &components);   // doesn't save
    db_inter::List<::DB_Eq_Component> DB_Eq_Component_Selectable();

private:
    std::shared_ptr<inter_DB_Facility> m_Facility;
    std::shared_ptr<DB_Rsc_Post> m_Rsc_Post;
};
