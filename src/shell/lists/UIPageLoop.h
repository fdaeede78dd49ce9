#pragma once

#include "platform/input/ScrollView.h"
#include "platform/time/Task.h"
#include "shell/pages/InfoCtrl.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/pages/IPage.h"
#include "ui/widgets/pages/UIVerticalLayout.h"
#include "ui/widgets/selectors/ILoopCell.h"

// A list of any length. It has only as many cells as the screen shows, plus one, and reuses them while
// scrolling.
class UIPageLoop : public TessaroUI::UIBase, public IPage {
    Q_OBJECT

public:
    virtual double CellHeight() const = 0; // pixels

    void Refresh(); // updates all cells in the next frame, after items were changed
    void Clear() override;

    // Index of the first visible item, and as its fraction the part of its row that is above the view. It
    // remains the same while the screen is turned, until the user scrolls.
    double First() const;
    void ShowFrom(double item); // scrolls to the item

    // Adds the paging bar and replaces an earlier one. For the arguments see InfoCtrl.
    void AddInfo(const QString &Text, int From, int To, int Focus, std::function<void()> OnClick_LeftBTN,
                 std::function<void()> OnClick_RightBTN);
    InfoCtrl *Info() const { return InfoCtrl::Of(node()); }

    // Pull to refresh.
    void INITSpinner(std::function<void()> OnLoading);
    void StopSpinner() const;

    void FadeIn() override;
    void FadeOut() override;
    Node *AddChild(UIBottomButton *button) override; // placed above the rows

    ScrollView *SR() const { return node()->component<ScrollView>(); }
    const QList<ILoopCell *> &BaseCells() const { return m_cells; } // from top to bottom
    bool IsReady() const { return m_ready; }
    int TopRow() const { return m_top; } // row of the first cell; -1 before the first layout

protected:
    static Node *LoadGO(); // the list's node without this component

    virtual UILayout *MakeBox() const
    {
        return UIVerticalLayout::Load(0);
    } // creates the container of the cells
    virtual int Columns() const { return 1; }
    virtual int Count() const = 0;
    virtual std::any Item(int index) const = 0;
    virtual ILoopCell *MakeCell() const = 0;
    virtual void Forget() = 0; // clears the items

    void Restart(); // resizes the list and creates the cells for new items

    void onCreate() override;
    void onEnable() override { refit(); }
    void onFrame() override;
    void onDestroy() override;

private:
    Task INIT();
    int Rows() const { return (Count() + Columns() - 1) / Columns(); }
    void DropCells();
    void SetContentHeight(double height);
    double OffsetOf(double item) const;
    void refit();
    void settle();
    void Show();
    void Turn(int cells);
    void Bind(int from, int to);

    UILayout *m_box = nullptr; // contains the cells; a child of the view, because positions in a very high
                               // content are imprecise
    QList<ILoopCell *> m_cells;
    TaskHandle m_sizing;
    double m_first = 0;                      // item of the last ShowFrom()
    std::optional<double> m_firstOffset = 0; // its offset; null until the list is laid out
    double m_rowHeight = 0;
    int m_columns = 1;
    int m_top = -1;
    bool m_settled = false; // the page has been laid out before
    bool m_ready = false;
    bool m_binding = false;
};
