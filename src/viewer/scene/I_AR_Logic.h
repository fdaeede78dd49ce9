#pragma once

// A view of the building. Only one is active at a time.
class I_AR_Logic {
public:
    virtual ~I_AR_Logic() = default;
    virtual void SwitchIn() = 0;
    virtual void SwitchOut() = 0;
    virtual bool Update(double seconds) = 0; // called each frame; false if no further frame is needed
    virtual void ReScan() = 0;               // updates which components are in the scene
    virtual void GoFloor(int Floor) = 0;
};
