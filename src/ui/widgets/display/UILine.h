#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// A separator between rows, indented like their texts.
class UILine : public TessaroUI::UIBase {
    Q_OBJECT

public:
    struct Arguments {
        bool FullSize = false; // full width, between sections
        std::optional<QColor> Color = {};
        float HeightPT = 1;
    };
    static UILine *Load(const Arguments &arguments);
    static UILine *Load() { return Load(Arguments()); }
};
