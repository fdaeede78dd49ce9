#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <QColor>

// A state as a tag: a white plate with a band in the state's colour.
class UIMSQuickViewItem : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UIMSQuickViewItem *Load(const QString &Text, std::optional<QColor> Color = {});

    // Replaces everything from the previous item.
    void UpdateData(const QString &Text, std::optional<QColor> Color = {});

protected:
    void onCreate() override;

private:
    QColor m_templateColor;
};
