#pragma once

#include "shell/lists/PageLoopOf.h"
#include "shell/lists/UIMSCell.h"

// A list of schedules, groups or messages. All cells have the height of the highest item.
class UIpageLoopMS : public PageLoopOf<UIMSCell> {
    Q_OBJECT

public:
    static UIpageLoopMS *Load() { return _Load<UIpageLoopMS>(); }

    double CellHeight() const override { return m_highest ? UIMSCell::Height(*m_highest) : 0; }

protected:
    void Take(const Items &Metadatas) override;
    ILoopCell *MakeCell() const override { return UIMSCell::Load(*m_highest, true); }

private:
    std::shared_ptr<Metadata> m_highest;
};

// Names for the different contents.
using UIpageLoopMaintenance = UIpageLoopMS;
using UIpageLoopPatrol = UIpageLoopMS;
using UIpageLoopFacilitiesGroup = UIpageLoopMS; // also of assets
using UIPageLoopStocktaking = UIpageLoopMS;     // also messages
