#pragma once

// Loads what the viewer needs permanently, in the app's language.
class DontDestroyController {
public:
    static inline bool INIT = false;
    static void Prepare(); // call it before the viewer opens
};
