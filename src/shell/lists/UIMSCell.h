#pragma once

#include "ui/widgets/selectors/ILoopCell.h"
#include "ui/widgets/selectors/QuickViewGrid.h"

#include <optional>

// A cell for schedules, groups and messages: a title with a dot, tags, and rows of two texts. The number of
// rows is fixed when the cell is created.
class UIMSCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *dot MEMBER Dot)
    Q_PROPERTY(Node *quickViews MEMBER QuickViewContainerRT)
    Q_PROPERTY(Node *rows MEMBER m_rows)

public:
    struct Row {
        QString Left = {};
        QString Right = {};
        std::optional<QColor> LeftColor = {};
        std::optional<QColor> RightColor = {};
    };
    struct Metadata {
        QString Title = {};
        std::optional<QColor> TitleColor = {};
        QList<Row> Texts = {};
        ::QuickViews QuickViews = {};
        std::function<void()> OnClick = {};
        bool DotVisible = false;
    };

    static UIMSCell *Load(const Metadata &Data, bool ShowInnerLines);
    static double Height(const Metadata &Data); // height of the cell in pixels

    void UpdateData(const std::any &Data) override; // a std::shared_ptr<Metadata>

protected:
    void onCreate() override;

private:
    void show(const Metadata &item);

    Node *TitleTXT = nullptr;
    Node *Dot = nullptr;
    Node *QuickViewContainerRT = nullptr;
    Node *m_rows = nullptr;
    std::function<void()> OnClick;
};
