#pragma once

// What the viewer needs for the rest of the process, in the app's language. It ends with the app.
class DontDestroyController {
public:
    static inline bool INIT = false;
    static void Prepare(); // before each visit
};
