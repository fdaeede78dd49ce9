#pragma once

#include "platform/tree/Component.h"

// A top node that fills the stage. Canvases are drawn by their order, equal ones by their place among the
// siblings.
class Canvas : public Component {
    Q_OBJECT
    Q_PROPERTY(int sortingOrder READ sortingOrder WRITE setSortingOrder)

public:
    int sortingOrder() const { return m_sortingOrder; }
    void setSortingOrder(int order);

    void fit(); // to the stage, in the units of the scaler

protected:
    void onCreate() override;
    void onParentChange() override;

private:
    int m_sortingOrder = 0;
};
