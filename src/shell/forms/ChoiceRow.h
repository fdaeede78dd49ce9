#pragma once

#include "ui/widgets/rows/UITextTextXL.h"

// A row of a form whose value is selected from a list.
class ChoiceRow {
public:
    static constexpr int Many = 10; // longer lists should have a search

    struct Arguments {
        QString Label = {};       // translated
        bool Required = false;    // shows a red star
        QStringList Choices = {}; // translated; with a single choice the row can't be changed
        int Index = 0;            // selected choice; -1 for none
        bool UseSearch = false;
        std::function<void(int Index)> OnChosen = {}; // called after a change
    };
    static UITextTextXL *Load(const Arguments &arguments);

    // For choices that depend on the form. They are requested at each tap, and `OnChosen` must update the
    // text of the row.
    struct List {
        QStringList Choices;
        int Index = 0;
        bool UseSearch = false;
    };
    static UITextTextXL *Load(const QString &Label, bool Required, const QString &Value,
                              const std::function<List()> &Ask, const std::function<void(int)> &OnChosen);

    static QString label(const QString &Label, bool Required); // returns a text with the app's tags
};
