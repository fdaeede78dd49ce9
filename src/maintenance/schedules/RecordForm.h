#pragma once

#include "capture/forms/FormPhotos.h"
#include "shell/forms/StateRows.h"
#include "storage/queries/DB_Facility_Group.h"

struct DB_Maintenance_Record;
struct Facility_Pair_Maintenance;

// The form to record maintenance, with the same result for all selected items.
class RecordForm : public Form {
public:
    using Items = QList<std::shared_ptr<Facility_Pair_Maintenance>>; // at least one

    RecordForm(const DB_Facility_Group &Group, const Items &CheckList);

    using Write = std::function<void(DB_Maintenance_Record &record)>;
    // Saves a record for each item. `write` enters the result. `Started` is the time at which the user
    // started.
    static void Save(const Items &CheckList, const DateTime &Started, const Write &write);

private:
    void fill(SubPage &page) override;
    void save() override;
    Items openItems() const; // without items that others have recorded meanwhile
    // Names the items for which the result wasn't saved, because others have recorded them meanwhile.
    void tellDone(const Items &open) const;
    void write(DB_Maintenance_Record &record) const;

    const DB_Facility_Group m_group;
    const Items m_checkList;
    const DateTime m_started;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>();
    std::optional<StateRows> m_state;
    QString m_remark; // null until the user enters a text
};
