#include "planned/ui/bars/UISegmentedItem.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Dinosaur.h"

UISegmentedItem *UISegmentedItem::Load(const Arguments &arguments)
{
    auto *item = UIUtility::Load<UISegmentedItem>();
    Graphics::label(item->label())->setSupportRichText(arguments.SupportRichText);
    item->SetText(arguments.Text);
    item->SetIsOn(arguments.IsOn);
    item->SetGroup(arguments.Group);
    item->OnValueChanged = arguments.OnValueChanged;
    connect(item->TGG(), &Toggle::isOnChanged, item, [item] {
        if (item->OnValueChanged)
            item->OnValueChanged(item, item->IsOn());
    });
    return item;
}

QString UISegmentedItem::Text() const { return Graphics::text(label()); }
void UISegmentedItem::SetText(const QString &text) { Graphics::setText(label(), text); }

int UISegmentedItem::FontSize() const { return label()->component<Dinosaur>()->MaxSize; }
void UISegmentedItem::SetFontSize(int points) { label()->component<Dinosaur>()->Set({.MaxSize = points}); }
