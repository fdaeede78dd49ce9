/*
 * Holds up to six size requests for a node, one for each axis and kind, which the layout reads
 * before it asks the group or the texts. The setters go through one function that marks the node,
 * and the getters through wish. A table can lay a shared column width over the element's own
 * widths without overwriting them.
 */
#pragma once

#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"

// Overrides the sizes that the content of its node requests. Negative values have no effect.
//
// With a `cell` it belongs to a column of the TableLayoutGroup that contains its row.
class LayoutElement : public Component {
    Q_OBJECT
    Q_PROPERTY(double minWidth READ minWidth WRITE setMinWidth)
    Q_PROPERTY(double minHeight READ minHeight WRITE setMinHeight)
    Q_PROPERTY(double preferredWidth READ preferredWidth WRITE setPreferredWidth)
    Q_PROPERTY(double preferredHeight READ preferredHeight WRITE setPreferredHeight)
    Q_PROPERTY(double flexibleWidth READ flexibleWidth WRITE setFlexibleWidth)
    Q_PROPERTY(double flexibleHeight READ flexibleHeight WRITE setFlexibleHeight)
    Q_PROPERTY(bool ignoreLayout READ ignoreLayout WRITE setIgnoreLayout)
    Q_PROPERTY(bool keepsWords MEMBER m_keepsWords)
    Q_PROPERTY(Cell cell MEMBER m_cell)

public:
    enum Cell { None, Label, Value };
    Q_ENUM(Cell)

    double minWidth() const { return wish(Axis::X, Wish::Minimum); }
    double minHeight() const { return wish(Axis::Y, Wish::Minimum); }
    double preferredWidth() const { return wish(Axis::X, Wish::Preferred); }
    double preferredHeight() const { return wish(Axis::Y, Wish::Preferred); }
    double flexibleWidth() const { return wish(Axis::X, Wish::Flexible); }
    double flexibleHeight() const { return wish(Axis::Y, Wish::Flexible); }
    bool ignoreLayout() const { return m_ignoreLayout; }
    void setMinWidth(double pixels) { set(Axis::X, Wish::Minimum, pixels); }
    void setMinHeight(double pixels) { set(Axis::Y, Wish::Minimum, pixels); }
    void setPreferredWidth(double pixels) { set(Axis::X, Wish::Preferred, pixels); }
    void setPreferredHeight(double pixels) { set(Axis::Y, Wish::Preferred, pixels); }
    // A weight, not a size: in a row with 90 pixels left, children with the weights 2 and 1 get 60
    // and 30 more.
    void setFlexibleWidth(double weight) { set(Axis::X, Wish::Flexible, weight); }
    void setFlexibleHeight(double weight) { set(Axis::Y, Wish::Flexible, weight); }
    void setIgnoreLayout(bool ignore); // excludes the node from the parent's layout group

    // A column width of zero or more replaces both the minimum and the preferred width, so the
    // cell neither shrinks nor grows by its own request. Heights and weights are unaffected.
    double wish(Axis axis, Wish kind) const
    {
        const bool isShared = m_columnWidth >= 0 && axis == Axis::X && kind != Wish::Flexible;
        return isShared ? m_columnWidth : m_wishes[int(axis)][int(kind)];
    }
    bool keepsWords() const { return m_keepsWords; } // it is at least as wide as the longest word

    // Used by the TableLayoutGroup.
    Cell cell() const { return m_cell; }
    // Skips the column width, so it still gives the element's own minimum while a column width is
    // set.
    double leastWidth() const { return m_wishes[int(Axis::X)][int(Wish::Minimum)]; }
    // Returns whether the width changed. It doesn't mark the node, which is left to the caller.
    bool setColumnWidth(double pixels) { return std::exchange(m_columnWidth, pixels) != pixels; }

protected:
    void onEnable() override;
    void onDisable() override;

private:
    void set(Axis axis, Wish kind, double value);
    void markChanged();

    // Indexed by axis, then by kind. The default of -1 leaves the size to the content, whereas 0
    // is a real request.
    double m_wishes[2][3] = {{-1, -1, -1}, {-1, -1, -1}};
    bool m_ignoreLayout = false;
    bool m_keepsWords = false;
    Cell m_cell = None;
    // Negative while no column width applies.
    double m_columnWidth = -1;
};
