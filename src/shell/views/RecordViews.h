#pragma once

#include <QList>
#include <QString>

#include <functional>
#include <memory>

class CanvasGroup;
class UIPageLoopRepair;
class inter_DB_Asset;
class inter_DB_Consumable;
class inter_DB_Facility;
class inter_DB_Rsc_Post;
struct DB_Asset_Inventory_Record;
struct DB_Facility;
struct DB_Inventory_Check_Record;
struct DB_Patrol_Check_Log;
struct Facility_Pair_Maintenance;

// What the business rooms show of each other's records, which see neither each other nor this device's model
// of the building. Each room enters its own. What nobody entered isn't offered: its row, tab or button isn't
// there.
struct RecordViews {
    template<class Record> using Shared = std::shared_ptr<Record>;
    using Back = std::function<void()>; // may be empty

    // Sheets that rise over a page and tell of one record. The page comes from
    // TessaroUI::Utility::FindCanvasRoot and may be null; `ShowButtons` adds the ways to the record's own
    // page.
    template<class Record>
    using Sheet = std::function<void(CanvasGroup *PreCanvas, const Shared<Record> &, bool ShowButtons)>;
    static inline Sheet<inter_DB_Facility> Facility;
    static inline Sheet<inter_DB_Asset> Asset;
    static inline Sheet<inter_DB_Consumable> Consumable;

    // Views above the shown page that only show. Going back runs the last argument.
    static inline std::function<void(const QString &Title, const Shared<Facility_Pair_Maintenance> &, Back)>
        Maintenance;
    static inline std::function<void(const QString &Title, const Shared<DB_Facility> &,
                                     const Shared<DB_Patrol_Check_Log> &, Back)>
        Patrol;
    static inline std::function<void(const Shared<inter_DB_Facility> &,
                                     const Shared<DB_Inventory_Check_Record> &, Back)>
        Stocktaking;
    static inline std::function<void(const Shared<inter_DB_Asset> &,
                                     const Shared<DB_Asset_Inventory_Record> &, Back)>
        AssetStocktaking;

    // Fills a list with repair reports, each of which opens at a tap, above the shown page.
    static inline std::function<void(const QList<Shared<inter_DB_Rsc_Post>> &, UIPageLoopRepair *, Back)>
        Reports;

    // The model of the building: whether it has this component, and the way there.
    static inline std::function<bool(const QString &guid)> InModel;
    static inline std::function<void(const QString &guid)> ShowInModel;
};
