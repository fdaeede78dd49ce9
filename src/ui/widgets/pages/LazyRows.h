#pragma once

#include "platform/input/ScrollView.h"
#include "platform/time/Task.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/pages/UIVerticalLayout.h"

// Rows of a page that exist only near the screen, each as high as it needs. The others count with the height
// that they had, or with the usual one.
class LazyRows : public Component {
    Q_OBJECT

public:
    using Make = std::function<Node *(int row)>;

    static LazyRows *add(TessaroUI::UIPage *page, int count, Make make); // below what the page has

protected:
    void onEnable() override { follow(); }
    void onRectChange() override { follow(); }
    void onDestroy() override;

private:
    void follow(); // the page, once it is laid out
    Task afterLayout();
    void show();
    void makeRows(int from, int to);
    bool measure(); // whether any height is news
    void place();
    double heightOf(int row) const { return m_heights[size_t(row)].value_or(m_usual); }
    double topOf(int row) const;
    int rowAt(double y) const; // the nearest one

    Make m_make;
    ScrollView *m_view = nullptr;
    int m_listener = 0;
    UIVerticalLayout *m_box = nullptr; // holds the rows; stands in the view, where pixels are precise
    QList<Ref<Node>> m_rows;
    int m_first = 0;                              // of them
    std::vector<std::optional<double>> m_heights; // that are known
    double m_usual = 0;
    double m_width = 0;
    TaskHandle m_task;
    bool m_changed = false;
};
