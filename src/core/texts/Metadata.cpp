/*
 * Applies REFLECT to Metadata, whose records are read from the language list.
 */
#include "core/texts/Metadata.h"

#include "platform/data/Reflect.h"

REFLECT(Metadata)
