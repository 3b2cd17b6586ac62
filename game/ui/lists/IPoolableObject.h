#pragma once

// An element that a pool hands out again and again.
class IPoolableObject {
 public:
    virtual ~IPoolableObject() = default;
    virtual void Reset() = 0;      // it comes back
    virtual void InitPool() = 0;   // it was made
};
