#pragma once

#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"

// Says what its node wishes for, in place of its content. A negative size says nothing.
class LayoutElement : public Component {
    Q_OBJECT
    Q_PROPERTY(double minWidth READ minWidth WRITE setMinWidth)
    Q_PROPERTY(double minHeight READ minHeight WRITE setMinHeight)
    Q_PROPERTY(double preferredWidth READ preferredWidth WRITE setPreferredWidth)
    Q_PROPERTY(double preferredHeight READ preferredHeight WRITE setPreferredHeight)
    Q_PROPERTY(double flexibleWidth READ flexibleWidth WRITE setFlexibleWidth)
    Q_PROPERTY(double flexibleHeight READ flexibleHeight WRITE setFlexibleHeight)
    Q_PROPERTY(bool ignoreLayout READ ignoreLayout WRITE setIgnoreLayout)

public:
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
    void setFlexibleWidth(double weight) { set(Axis::X, Wish::Flexible, weight); }
    void setFlexibleHeight(double weight) { set(Axis::Y, Wish::Flexible, weight); }
    void setIgnoreLayout(bool ignore); // the group above neither counts nor places the node

    double wish(Axis axis, Wish kind) const { return m_wishes[int(axis)][int(kind)]; }

protected:
    void onEnable() override;
    void onDisable() override;

private:
    void set(Axis axis, Wish kind, double value);
    void markChanged();

    double m_wishes[2][3] = {{-1, -1, -1}, {-1, -1, -1}};
    bool m_ignoreLayout = false;
};
