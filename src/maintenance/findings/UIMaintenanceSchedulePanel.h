#pragma once

#include "platform/input/CanvasGroup.h"
#include "ui/widgets/selectors/UISelectorCells.h"

class inter_DB_Facility;

// The sheet with the parts of a row: selectable schedules, or results.
class UIMaintenanceSchedulePanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Node *content MEMBER m_content)

public:
    using Cells = QList<std::shared_ptr<UISelectorCell::Data>>;

    // No effect if one is already open. OnClosed receives the combined state of the selectable cells.
    static void Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Facility> &dbf,
                     const Cells &Cells, const std::function<void(TickBox::Mark)> &OnClosed = {});
    static void Close();

private:
    void show(inter_DB_Facility &facility, const Cells &Cells);

    static inline Ref<UIMaintenanceSchedulePanel> Instance;

    std::function<void(TickBox::Mark)> OnClosed;
    UISelectorCells *CC = nullptr;
    Node *CloseBTN = nullptr;
    Node *m_content = nullptr;
};
