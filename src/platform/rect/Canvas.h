#pragma once

#include "platform/tree/Component.h"

// A top-level node that fills the stage. Canvases are drawn in ascending sortingOrder, and in the order of
// the siblings where it is equal.
class Canvas : public Component {
    Q_OBJECT
    Q_PROPERTY(int sortingOrder READ sortingOrder WRITE setSortingOrder)

public:
    int sortingOrder() const { return m_sortingOrder; }
    void setSortingOrder(int order);

    void fit(); // gives the canvas the size of the stage, in the units of the scaler

protected:
    void onCreate() override;
    void onParentChange() override;

private:
    int m_sortingOrder = 0;
};
