#include "planned/ui/bars/UISearchGroup.h"

#include "platform/input/Button.h"
#include "platform/input/InputField.h"

void UISearchGroup::onCreate()
{
    node()->child("SearchBTN")->component<Button>()->onClick.add([this] { search(); });
    node()->child("CloseBTN")->component<Button>()->onClick.add([this] {
        Search()->setText({});
        if (OnClick_CloseBTN)
            OnClick_CloseBTN();
    });
    Search()->onEndEdit.add([this](const QString &, InputField::EndReason reason) {
        if (reason == InputField::Done)
            search();
    });
}

void UISearchGroup::search() const
{
    if (OnClick_SearchBTN)
        OnClick_SearchBTN(Search()->text());
}

InputField *UISearchGroup::Search() const { return node()->child("Search")->component<InputField>(); }
