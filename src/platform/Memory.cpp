/*
 * Empties three caches and only then trims the heap, as trimming can return only what is already
 * free.
 */
#include "platform/Memory.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

void Memory::collect()
{
    Picture::dropUnused();
    Templates::dropUnused();
    Stage::dropUnused();
#ifdef __GLIBC__
    malloc_trim(0); // returns freed memory to the system
#endif
}
