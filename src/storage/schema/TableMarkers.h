#pragma once

#include "core/tools/IColor.h"
#include "platform/data/Record.h"

#include <functional>
#include <optional>

struct DB_TableBase;

// Markers for record classes and their fields. Read them with type.marker<…>() and field.marker<…>(); outside
// of record classes they need the full name: DB_TableBase::DisplayName.
struct TableMarkers {
    // Markers of fields that define the local table.
    struct PrimaryKey {};
    struct Numbered {}; // generates a missing PrimaryKey: an ascending number, or a GUID for texts
    struct Indexed {
        const char *Name = nullptr; // all columns with the same name share one index
        int Order = 0;              // position in the index; ties keep the order of the fields
        bool Unique = false;        // must be the same for all columns of an index
    };
    struct NotNull {}; // implied by PrimaryKey
    struct MaxLength {
        int Length;
    };
    struct Collation {
        const char *Name;
    };
    struct Ignored {}; // has no column

    // For fields and classes: the name in the local database, if it differs.
    struct LocalName {
        const char *Name;
    };

    // Markers of fields that control the synchronisation.
    struct NoUpload {};
    struct NoUploadOnEmpty {};
    struct UseUrlEncode {}; // the server expects this text percent-encoded
    struct Parts {};        // JSON with parts that are merged separately: see JsonParts
    struct OnePhoto {};     // the name of a photo; an edit doesn't replace or delete a photo of others
    struct ByStep {         // the state that a step depends on: see Database::PutStep
        int End = -1;       // the final state, which edits don't change; only for integer columns
    };
    struct NotRestored {}; // a sent change that others overwrite isn't sent again: see Merging::overwritten()
    // For a text that an edit can confirm without changing it: `touched` in Database::PutItem(). It then only
    // replaces some values that others have set meanwhile.
    struct Confirmed {
        bool (*Replaces)(const QString &mine, const QString &theirs);
    };
    // For the key of the record that this one belongs to. After others have deleted that record, the outbox
    // neither sends this one nor returns it to pages: see BlockedWork::block().
    struct PartOf {
        const RecordType &(*Owner)(const DB_TableBase &record); // the class of that record

        template<class Record> static PartOf of()
        {
            return {[](const DB_TableBase &) -> const RecordType & { return recordType<Record>(); }};
        }
    };
    // The table has only one row per combination of these columns. The first one must be a text or a whole
    // number, because Sending::rowFor() searches for it.
    struct OneRowFor {};
    struct Lines {};         // a text whose lines are merged separately
    struct DoPictureUpload { // a JSON list of local photos, sent as files with a new repair report
        enum UploadType { JsonObj_Direct = 0 };
        UploadType _Type = JsonObj_Direct;
    };

    // Markers of fields that control how lists of a record's values show them.
    struct NoListing {};
    struct DisplayName {
        static constexpr const char *Atlas = "WelmarAtlas1"; // the sprite atlas that contains the icons

        const char *Name;
        float Sort = 2147483648.0f;
        IColorEnum ColorEnum = IColorEnum::Black;
        const char *Icon = nullptr;
        bool AddSpace = false;

        friend bool operator<(const DisplayName &a, const DisplayName &b) { return a.Sort < b.Sort; }
    };

    struct PostProcess { // with DisplayName: replaces the stored value in the list
        template<class Record, class Text>
        PostProcess(Text (Record::*method)() const)
            : Format(
                  [method](const void *record) { return (static_cast<const Record *>(record)->*method)(); })
        {}
        // Returns the text to show, a null string to hide the row, or nullopt to show the stored value.
        std::function<std::optional<QString>(const void *record)> Format;
    };

    // Markers of classes.
    struct TableName { // on the server, "equip\\EqCategory"; by default the class name
        const char *_Name;
    };
    struct IndexCheck { // the key column, used to find rows that were deleted on the server
        const char *_Name;
    };
    struct EstimateSize { // bytes per row, by default 500
        int _Size;
    };
    struct TablePresync { // synchronised before other tables, in ascending order
        int _sort;
    };
    struct NoAutoSync {};    // the table isn't synchronised; its records may still be sent
    struct LocalTable {};    // only exists on this device
    struct NoFastSync {};    // downloaded in full by each synchronisation, instead of only the changes
    struct NoComidFilter {}; // requested without the community
    struct OldestFirst {};   // Database::GetItems() sorts rows by the time of writing, not by key
};
