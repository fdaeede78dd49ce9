#pragma once

#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"

#include <optional>

// Sets the size of its own node. The parent's layout group then only positions it.
class Fitter : public Component {
    Q_OBJECT

public:
    // Nullopt if the fitter doesn't control this axis.
    virtual std::optional<double> size(Axis axis) const = 0;

protected:
    void onEnable() override;
    void onDisable() override;
    void markChanged();
};
