#pragma once

#include "core/tools/IColor.h"

#include <functional>
#include <optional>

// What a record class notes on itself and on its fields. A marker is found with type.marker<…>() and
// field.marker<…>(), outside of record classes by its full name: DB_TableBase::DisplayName.
struct TableMarkers {
    // On fields: the local table.
    struct PrimaryKey {};
    struct Numbered {}; // with a PrimaryKey that may be empty: a number counts up, a text becomes a GUID
    struct Indexed {
        const char *Name = nullptr; // all columns with the same name share one index
        int Order = 0;              // there; equal ones stand in field order
        bool Unique = false;        // for all columns of an index
    };
    struct NotNull {}; // as keys are
    struct MaxLength {
        int Length;
    };
    struct Collation {
        const char *Name;
    };
    struct Ignored {}; // has no column

    // On fields and on the class: its name in the local database, if that differs.
    struct LocalName {
        const char *Name;
    };

    // On fields: the synchronisation.
    struct NoUpload {};
    struct NoUploadOnEmpty {};
    struct UseUrlEncode {};
    struct Parts {};    // JSON of which people change different parts: see JsonParts
    struct OnePhoto {}; // its name: whoever deletes it means the one that he saw
    struct ByStep {     // the state from which a step starts: see Database::PutStep
        int End = -1;   // nobody leads it out of this one; for columns of whole numbers
    };
    struct OneRowFor {};     // the table has one row for the same values of all these columns
    struct Lines {};         // a text to which people add: its lines are such parts
    struct DoPictureUpload { // a JSON list of local photos, sent as files with a new repair report
        enum UploadType { JsonObj_Direct = 0 };
        UploadType _Type = JsonObj_Direct;
    };

    // On fields: the listing of a record.
    struct NoListing {};
    struct DisplayName {
        static constexpr const char *Atlas = "WelmarAtlas1"; // of the icons

        const char *Name;
        float Sort = 2147483648.0f;
        IColorEnum ColorEnum = IColorEnum::Black;
        const char *Icon = nullptr;
        bool AddSpace = false;

        friend bool operator<(const DisplayName &a, const DisplayName &b) { return a.Sort < b.Sort; }
    };

    struct PostProcess { // with a DisplayName: what is shown instead of the stored value
        template<class Record, class Text>
        PostProcess(Text (Record::*method)() const)
            : Format(
                  [method](const void *record) { return (static_cast<const Record *>(record)->*method)(); })
        {}
        // A text; a null text, which leaves the row out; or nothing, and the stored value is shown.
        std::function<std::optional<QString>(const void *record)> Format;
    };

    // On the class.
    struct TableName { // the server's, "equip\\EqCategory"; the class name if there is none
        const char *_Name;
    };
    struct IndexCheck { // the key column that finds rows which the server no longer has
        const char *_Name;
    };
    struct EstimateSize { // bytes of a row, 500 if there is none
        int _Size;
    };
    struct TablePresync { // synchronised first, in this order
        int _sort;
    };
    struct NoAutoSync {};    // never synchronised as a table
    struct LocalTable {};    // lives on this device only
    struct NoFastSync {};    // compared by totals only, always downloaded in full
    struct NoComidFilter {}; // requested without the company
    struct OldestFirst {};   // its rows come in the order in which they were written, not by key
};
