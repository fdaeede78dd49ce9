#pragma once

#include "platform/input/PressHandler.h"
#include "platform/input/ScrollView.h"

// A list that turns like a wheel. The selected entry is in the middle, and others get smaller with their
// distance. A tap moves an entry to the middle. Only the visible rows are created. Its node is the view, with
// an empty content.
class Wheel : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(int rowHeight MEMBER m_rowHeight)
    Q_PROPERTY(bool empty READ empty NOTIFY shownChanged)

public:
    void Show(const QStringList &list, int focus); // with an index outside of the list, nothing is selected
    void Filter(const QString &keyword);           // shows only entries that contain it, ignoring case

    std::optional<int> Focus() const; // index of the selected entry in the whole list
    bool empty() const { return m_shown.isEmpty(); }

signals:
    void shownChanged();

protected:
    void onCreate() override;
    void onRectChange() override { layOut(); }

private:
    void onPointerClick(const PointerEvent &event) override;
    double row() const;
    int middle() const; // index of the middle row among the shown entries
    void layOut();
    void turn();
    void choose();
    void snap();
    void draw();

    int m_rowHeight = 0; // points
    QStringList m_list;
    QList<int> m_shown;
    int m_focus = 0;        // index in the list
    bool m_focused = false; // true if it is in the middle
    bool m_tapped = false;  // true while the wheel moves to a tapped row
    QSizeF m_laidOut;       // size of the view at the last layout
    int m_drawn = 0;        // middle row at the last layout
    QList<Node *> m_rows;
    ScrollView *m_scroll = nullptr;
};
