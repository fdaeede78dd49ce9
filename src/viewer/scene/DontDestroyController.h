#pragma once

// What the viewer needs for the rest of the process. The first visit prepares it; it ends with the app.
class DontDestroyController {
public:
    static inline bool INIT = false;
    static void Prepare(); // once
};
