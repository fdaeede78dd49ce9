#pragma once

// One way to look at the building. One is active at a time.
class I_AR_Logic {
public:
    virtual ~I_AR_Logic() = default;
    virtual void SwitchIn() = 0;
    virtual void SwitchOut() = 0;
    virtual bool Update(double seconds) = 0; // each frame; false once it needs no further one
    virtual void ReScan() = 0;               // which components belong into the scene
    virtual void GoFloor(int Floor) = 0;
};
