/*
 * Decides from the local tables whether others have deleted a record or one of its owners.
 * isDeletedByOthers() looks up the record's own key and then its owners. hasDeletedOwner() and
 * isGone() call each other, so the search climbs from owner to owner until it finds a deleted one
 * or none is left.
 */
#include "storage/outbox/Deletions.h"

#include "storage/database/DB_Edit.h"
#include "storage/outbox/Columns.h"
#include "storage/sqlite/TableMapping.h"

Database::Schemes Deletions::owners(const RecordType &type)
{
    Database::Schemes owners;
    for (const FieldInfo &column : type.fields) {
        const auto *part = column.marker<TableMarkers::PartOf>();
        if (!part)
            continue;
        // Further owners come before the nearer one: for a photo of a task of a project, the
        // result is project, task. A class that is reached through two columns is listed twice.
        const RecordType &owner = part->Owner(*DB_TableBase::create(type));
        for (const RecordType *further : Deletions::owners(owner))
            owners.push_back(further);
        owners.push_back(&owner);
    }
    return owners;
}

bool Deletions::isDeletedByOthers(const DB_TableBase &record) const
{
    const TableMapping &mapping = TableMapping::of(record.ownType());
    const SqlValue key = mapping.PK ? mapping.key(&record) : SqlValue();
    return (!key.isEmpty() && isGone(mapping.type, key)) || hasDeletedOwner(record);
}

bool Deletions::hasDeletedOwner(const DB_TableBase &record) const
{
    return std::ranges::any_of(record.ownType().fields, [&](const FieldInfo &column) {
        const auto *part = column.marker<TableMarkers::PartOf>();
        const SqlValue owner = part ? TableMapping::valueOf(column, &record) : SqlValue();
        return !owner.isEmpty() && isGone(part->Owner(record), owner);
    });
}

bool Deletions::isGone(const RecordType &type, const SqlValue &key) const
{
    const TableMapping &mapping = TableMapping::of(type);
    const auto row = m_outbox.rowWith(type, mapping.KeyName, key);
    if (!row) {
        // An empty table may mean that the user lacks access rights, not that others have deleted the row.
        const bool isVisible =
            m_database.GetItemsExecuteScalar({"select exists (select 1 from " + mapping.TableName + ')'});
        // A missing row counts as deleted only if the table has other rows and awaited() finds
        // nothing for the key.
        return isVisible && m_outbox.awaited(type, key.toString()).isEmpty();
    }
    // The row may contain unsent changes of this device.
    const auto edit = m_outbox.editOf(row->UUID);
    // With an edit, the row before it is judged, or else the user's own deletion would look like
    // one by others. An entry without an edit gives null, which means not gone.
    const auto theirs = edit ? edit->RowBefore(type) : m_outbox.find(row->UUID) ? nullptr : row;
    return theirs && (Columns::isDeleted(*theirs) || hasDeletedOwner(*theirs));
}
