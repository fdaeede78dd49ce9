#pragma once

#include "capture/forms/FormPhotos.h"
#include "shell/forms/StateRows.h"

struct DB_Facility_Group;
struct DB_Maintenance_Record;
struct Facility_Pair_Maintenance;

// The form in which maintenance is recorded: the same result for all items that were ticked.
class RecordForm : public std::enable_shared_from_this<RecordForm> {
public:
    using Items = QList<std::shared_ptr<Facility_Pair_Maintenance>>; // at least one

    static void open(const DB_Facility_Group &Group, const Items &CheckList); // above the shown page

    // What 確認 writes: each item gets a record with the state, cause, remark and photos of `Result`.
    static void Save(const Items &CheckList, const DB_Maintenance_Record &Result);

private:
    explicit RecordForm(const Items &CheckList) : m_checkList(CheckList) {}
    void build(const DB_Facility_Group &Group);
    void send() const;
    DB_Maintenance_Record result() const;

    const Items m_checkList;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>();
    std::optional<StateRows> m_state;
    QString m_remark; // null until something was entered
};
