#pragma once

#include "platform/input/ScrollView.h"
#include "platform/time/Task.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/pages/UIVerticalLayout.h"

// Rows of a page that are only created near the visible area. They can have different heights. For the other
// rows, the last known height or the average is used.
class LazyRows : public Component {
    Q_OBJECT

public:
    using Make = std::function<Node *(int row)>;

    static LazyRows *add(TessaroUI::UIPage *page, int count,
                         Make make); // below the other content

protected:
    void onEnable() override { follow(); }
    void onRectChange() override { follow(); }
    void onDestroy() override;

private:
    void follow(); // updates the rows after the next layout
    Task afterLayout();
    void show();
    void makeRows(int from, int to);
    bool measure(); // true if the height of a row has changed
    void place();
    double heightOf(int row) const { return m_heights[size_t(row)].value_or(m_usual); }
    double topOf(int row) const;
    int rowAt(double y) const; // the nearest row

    Make m_make;
    ScrollView *m_view = nullptr;
    UIVerticalLayout *m_box = nullptr; // contains the rows; a child of the view, because positions in a very
                                       // high content are imprecise
    QList<Ref<Node>> m_rows;
    int m_first = 0;                              // index of the first existing row
    std::vector<std::optional<double>> m_heights; // unset if unknown, 0 for a deleted row
    double m_usual = 0;
    double m_width = 0;
    TaskHandle m_task;
    bool m_changed = false;
};
