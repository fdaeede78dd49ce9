#pragma once

#include "shell/listpages/FilterButton.h"
#include "shell/listpages/InfoParams.h"
#include "shell/lists/UIPageLoopFacilities.h"

class UIStatusBarItem_Icon;
struct DB_Facility;

// A sheet to select a facility for a form. Only one can be open.
class UIFacilityPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *cancel MEMBER CancelBTN)
    Q_PROPERTY(Node *buttons MEMBER m_buttons)
    Q_PROPERTY(Node *area MEMBER m_area)

public:
    using Facility = std::shared_ptr<DB_Facility>;

    // The facilities in `IgnoreSeq` are listed, but disabled. `OnPickup` is called after the sheet has
    // closed, unless it was cancelled.
    static void Load(CanvasGroup *PreCanvas, const std::function<void(const Facility &)> &OnPickup,
                     const QList<int> &IgnoreSeq = {});
    static void FadeOut(const std::function<void()> &OnComplete = {});

protected:
    void onStart() override;

private:
    void addSearch();
    void Build();
    void ask(const Facility &facility);

    static inline Ref<UIFacilityPicker> Instance;

    std::function<void(const Facility &)> OnPickup;
    QList<int> IgnoreSeq;
    FilterData FData{{"seq = ?", "name LIKE ?"}, "sysname = ?"};
    InfoParams Info;
    UIPageLoopFacilities *PageLoop = nullptr;
    UIStatusBarItem_Icon *SearchBTN = nullptr;
    Node *CancelBTN = nullptr;
    Node *m_buttons = nullptr;
    Node *m_area = nullptr;
};
