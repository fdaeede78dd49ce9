#pragma once

#include "platform/input/ScrollView.h"
#include "platform/time/Task.h"
#include "shell/pages/InfoCtrl.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/pages/IPage.h"
#include "ui/widgets/pages/UIVerticalLayout.h"
#include "ui/widgets/selectors/ILoopCell.h"

// A list of any length. It has only as many cells as the screen shows, and one more; scrolling binds those
// that come in to their items.
class UIPageLoop : public TessaroUI::UIBase, public IPage {
    Q_OBJECT

public:
    virtual double CellHeight() const = 0; // pixels

    void Refresh(); // items were changed in place: the next frame binds all cells anew
    void Clear() override;

    // The paging bar, in place of an earlier one. Arguments as those of InfoCtrl.
    void AddInfo(const QString &Text, int From, int To, int Focus, std::function<void()> OnClick_LeftBTN,
                 std::function<void()> OnClick_RightBTN);
    InfoCtrl *Info() const { return InfoCtrl::Of(node()); }

    // Pull to refresh.
    void INITSpinner(std::function<void()> OnLoading);
    void StopSpinner() const;

    void FadeIn() override;
    void FadeOut() override;
    Node *AddChild(UIBottomButton *button) override; // floats over the rows

    ScrollView *SR() const { return node()->component<ScrollView>(); }
    const QList<ILoopCell *> &BaseCells() const { return m_cells; } // in the order of layout
    bool IsReady() const { return m_ready; }
    int TopRow() const { return m_top; } // that of the first cell; -1 before any is bound

protected:
    static Node *LoadGO(); // a list without its component

    virtual UILayout *MakeBox() const { return UIVerticalLayout::Load(0); } // lays the cells out
    virtual int Columns() const { return 1; }
    virtual int Count() const = 0;
    virtual std::any Item(int index) const = 0;
    virtual ILoopCell *MakeCell() const = 0;
    virtual void Forget() = 0; // the items

    void Restart(); // for other items: sizes the list and makes its cells

    void onCreate() override;
    void onFrame() override;
    void onDestroy() override;

private:
    Task INIT();
    int Rows() const { return (Count() + Columns() - 1) / Columns(); }
    void DropCells();
    void SetContentHeight(double height);
    void Show();
    void Turn(int cells);
    void Bind(int from, int to);

    UILayout *m_box = nullptr; // holds the cells; stands in the view, where pixels are precise
    QList<ILoopCell *> m_cells;
    TaskHandle m_sizing;
    int m_top = -1;
    bool m_settled = false; // its page was laid out before
    bool m_ready = false;
    bool m_binding = false;
};
