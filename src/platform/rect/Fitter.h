#pragma once

#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"

#include <optional>

// Gives its own node a size. A group above then only places the node.
class Fitter : public Component {
    Q_OBJECT

public:
    virtual std::optional<double> size(Axis axis) const = 0; // none where it leaves the size alone

protected:
    void onEnable() override;
    void onDisable() override;
    void markChanged();
};
