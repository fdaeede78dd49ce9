#pragma once

// Caches that the app can do without.
class Memory {
public:
    static void collect(); // frees unused pictures, templates and scene-graph memory
};
