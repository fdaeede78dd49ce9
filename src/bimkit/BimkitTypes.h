#pragma once

// Makes the components of this room and those below it known to templates, as module Caretaker.
void registerBimkitTypes();
