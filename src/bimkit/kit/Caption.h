#pragma once

#include "core/texts/Words.h"

namespace ui_corvane {

// A text of a widget: either a fixed text, or a word that is translated to the viewer's language.
struct Caption {
    QString text = {};
    Words word = Words::none;

    Caption() = default;
    Caption(const QString &text) : text(text) {}
    Caption(const char *text) : text(QString::fromUtf8(text)) {}
    Caption(Words word) : word(word) {}
    QString inLanguage() const;
};

} // namespace ui_corvane
