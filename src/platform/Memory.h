#pragma once

// What the app keeps only to be quicker the next time.
class Memory {
public:
    static void collect(); // gives back the pictures, templates and scene-graph memory that nothing uses
};
