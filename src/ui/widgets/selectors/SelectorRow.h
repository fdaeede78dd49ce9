#pragma once

#include "platform/input/Button.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/widgets/selectors/ILoopCell.h"
#include "ui/widgets/selectors/TickBox.h"

// What the rows of check lists have in common. The item holds the state, the row only mirrors it.
class SelectorRow : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *arrow MEMBER m_arrow)

public:
    bool IsOn() const { return Check->isOn(); }
    void SetIsOn(bool on) { Check->setOnSilently(on); }
    void SetSelectAll(bool on); // as the user would, if there is a box
    bool MinusMode() const { return Check->mark() == TickBox::Minus; }
    void SetMinusMode(bool Show) { Check->setMinus(Show); }

protected:
    // In place of everything that a former item left.
    template<class Row, class Item> void bind(Row *row, const std::shared_ptr<Item> &item);
    template<class Item> void check(const std::shared_ptr<Item> &item, bool on);
    static void listen(Button *button, const std::function<void()> &OnClick); // hides it where there is none

    Node *arrow() const { return m_arrow->children().first(); }

private:
    TickBox *Check = nullptr;
    Node *m_arrow = nullptr; // shows that the row itself can be tapped
};

template<class Row, class Item> void SelectorRow::bind(Row *row, const std::shared_ptr<Item> &item)
{
    auto *tap = node()->component<ButtonHelper>();
    tap->onClick.clear();
    if (item->OnClick_Self)
        tap->onClick.add([row, item] { item->OnClick_Self(row); });
    else if (item->EnableCheck) // it leads nowhere, so all of it is the box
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
