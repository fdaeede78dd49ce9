#pragma once

#include "platform/input/PressHandler.h"
#include "platform/input/ScrollView.h"

// Turns a list like a wheel: one entry stands in the middle, its neighbours shrink with their distance. Only
// the rows around the middle exist, however long the list is. A tap brings an entry there. Its node is the
// view, its content is empty.
class Wheel : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(int rowHeight MEMBER m_rowHeight)
    Q_PROPERTY(bool empty READ empty NOTIFY shownChanged)

public:
    void Show(const QStringList &list, int focus); // outside of the list nothing is in the middle yet
    void Filter(const QString &keyword);           // leaves the entries that contain it, in whatever case

    std::optional<int> Focus() const; // the place in the whole list of what is in the middle
    bool empty() const { return m_shown.isEmpty(); }

signals:
    void shownChanged();

protected:
    void onCreate() override;
    void onRectChange() override { layOut(); }

private:
    void onPointerClick(const PointerEvent &event) override;
    double row() const;
    int middle() const; // the place among the shown entries that the wheel has come to
    void layOut();
    void turn();
    void choose();
    void snap();
    void draw();

    int m_rowHeight = 0; // points
    QStringList m_list;
    QList<int> m_shown;
    int m_focus = 0;        // a place in the list
    bool m_focused = false; // and whether it is in the middle
    bool m_tapped = false;  // or on its way there
    QSizeF m_laidOut;       // for a view of this size
    int m_drawn = 0;        // what was in the middle then
    QList<Node *> m_rows;
    ScrollView *m_scroll = nullptr;
};
