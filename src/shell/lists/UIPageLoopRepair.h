#pragma once

#include "shell/lists/PageLoopOf.h"

#include <QDateTime>

class GridLayoutGroup;

// The interface between the list of reports and its cell, whose class is registered by a higher room.
struct RepairCell {
    struct Metadata {
        QString URL = {}; // address of the first photo, or a local path until the report is uploaded
        QString Status = {};
        QString Title = {};
        QString Reporter = {}; // can have the app's tags
        QDateTime Date = {};
        QString Source = {};
        QString SourceColor = {}; // RRGGBB
        std::function<void()> OnClick = {};
        bool Interactable = true;
    };
    static inline std::function<ILoopCell *()> Load;
};

// A list of repair reports as cards, in as many columns as fit on the screen.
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
