#include "input/Pointer.h"

bool Pointer::handle(QEvent *) { return false; }
