#pragma once

#include "platform/input/Toggle.h"
#include "ui/widgets/TessaroUIBase.h"

// A chip for an option of a filter.
class UISearchItem : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UISearchItem *Load(const QString &Text, bool IsOn, std::function<void(bool)> OnValueChanged);

    void SetText(const QString &Text);
    void SetIsOn(bool on) { node()->component<Toggle>()->setOnSilently(on); }
};
