#pragma once

#include "platform/input/Button.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/widgets/selectors/ILoopCell.h"
#include "ui/widgets/selectors/TickBox.h"

// The base of checklist rows. The state is stored in the item, and the row only shows it.
class SelectorRow : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *arrow MEMBER m_arrow)

public:
    bool IsOn() const { return Check->isOn(); }
    void SetIsOn(bool on) { Check->setOnSilently(on); }
    void SetSelectAll(bool on); // like a tap of the user; no effect without a box
    bool MinusMode() const { return Check->mark() == TickBox::Minus; }
    void SetMinusMode(bool Show) { Check->setMinus(Show); }

protected:
    // Shows another item, and replaces everything of the previous one.
    template<class Row, class Item> void bind(Row *row, const std::shared_ptr<Item> &item);
    template<class Item> void check(const std::shared_ptr<Item> &item, bool on);
    // Hides the button if there is no callback.
    static void listen(Button *button, const std::function<void()> &OnClick);

    Node *arrow() const { return m_arrow->children().first(); }

private:
    TickBox *Check = nullptr;
    Node *m_arrow = nullptr; // indicates that the row can be tapped
};

template<class Row, class Item> void SelectorRow::bind(Row *row, const std::shared_ptr<Item> &item)
{
    auto *tap = node()->component<ButtonHelper>();
    tap->onClick.clear();
    if (item->OnClick_Self)
        tap->onClick.add([row, item] { item->OnClick_Self(row); });
    else if (item->EnableCheck) // a tap anywhere on the row toggles the box
        tap->onClick.add([row] { row->SetSelectAll(!row->IsOn()); });
    tap->setEnabled(!tap->onClick.empty());
    m_arrow->setActive(bool(item->OnClick_Self));

    Check->node()->setActive(item->EnableCheck);
    Check->onChange.clear();
    Check->onChange.add([row, item](bool on) { row->Checked(item, on); });
    SetIsOn(item->IsOn);
    SetMinusMode(item->MinusMode);
    if (!item->MinusMode)
        row->Checked(item, item->IsOn);
}

template<class Item> void SelectorRow::check(const std::shared_ptr<Item> &item, bool on)
{
    item->MinusMode = false;
    item->IsOn = on;
    SetIsOn(on);
    SetMinusMode(false);
    if (item->OnValueChanged)
        item->OnValueChanged(on);
}
