/*
 * Returns an empty string for any text, without reading it.
 */
#include "tree/TextTags.h"

QString TextTags::toStyledText(const QString &) { return {}; }
