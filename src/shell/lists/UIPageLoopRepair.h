#pragma once

#include "shell/lists/PageLoopOf.h"

#include <QDateTime>

class GridLayoutGroup;

// What the list of reports knows of its cell; the app enters the class that shows it.
struct RepairCell {
    struct Metadata {
        QString URL = {}; // of the first photo; a local path while the report waits to be sent
        QString Status = {};
        QString Title = {};
        QString Reporter = {}; // with the app's tags
        QDateTime Date = {};
        QString Source = {};
        QString SourceColor = {}; // RRGGBB
        std::function<void()> OnClick = {};
        bool Interactable = true;
    };
    static inline std::function<ILoopCell *()> Load;
};

// Cards of repair reports, as many beside each other as the screen has room for.
class UIPageLoopRepair : public PageLoopOf<RepairCell> {
    Q_OBJECT

public:
    static UIPageLoopRepair *Load(const Items &Metadatas = {}) { return _Load<UIPageLoopRepair>(Metadatas); }

    double CellHeight() const override;

protected:
    ILoopCell *MakeCell() const override { return RepairCell::Load(); }
    UILayout *MakeBox() const override;
    int Columns() const override;

private:
    GridLayoutGroup *grid() const;
};
