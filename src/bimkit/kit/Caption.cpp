/*
 * Resolves a caption anew on each call; a word wins over the text.
 */
#include "bimkit/kit/Caption.h"

#include "core/texts/Lexical.h"

QString ui_corvane::Caption::inLanguage() const
{
    return word == Words::none ? text : Lexical::Instance()[word];
}
