#pragma once

#include "ui/widgets/rows/UITextTextXL.h"

// A row of a form whose value is chosen from a list.
class ChoiceRow {
public:
    static constexpr int Many = 10; // more choices than these should be searched

    struct Arguments {
        QString Label = {};       // translated
        bool Required = false;    // a red star before it
        QStringList Choices = {}; // translated; a single one can't be changed
        int Index = 0;            // the one that is shown; none for -1
        bool UseSearch = false;
        std::function<void(int Index)> OnChosen = {}; // another one
    };
    static UITextTextXL *Load(const Arguments &arguments);

    // The same for choices that change with the form: they are asked for at each tap. The row shows what
    // `OnChosen` writes into it.
    struct List {
        QStringList Choices;
        int Index = 0;
        bool UseSearch = false;
    };
    static UITextTextXL *Load(const QString &Label, bool Required, const QString &Value,
                              const std::function<List()> &Ask, const std::function<void(int)> &OnChosen);

    static QString label(const QString &Label, bool Required); // with the app's tags
};
