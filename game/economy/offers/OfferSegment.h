#pragma once

#include <memory>
#include <string>

struct IAPHistory;
class Json;

// A kind of players whom an offer is for, told by what they have paid. The save knows; nothing is kept here.
class OfferSegment {
 public:
    std::string Id;

    static std::unique_ptr<OfferSegment> CreateSegmentByJSON(const Json& json);
    virtual ~OfferSegment() = default;
    virtual bool IsDepositor() const = 0;
    virtual bool IsActive() const = 0;
    virtual void InitByJSON(const Json& json);

 protected:
    static const ::IAPHistory& IAPHistory();
};

// Have paid: so many days ago, this much last time and that much at most. Days include both ends, dollars the lower one.
class DepositorSegment : public OfferSegment {
 public:
    int LastDepositTimeMin = 0, LastDepositTimeMax = 0;
    float LastDepositValueMin = 0, LastDepositValueMax = 0, MaxDepositValueMin = 0, MaxDepositValueMax = 0;

    bool IsDepositor() const override { return true; }
    bool IsActive() const override;
    void InitByJSON(const Json& json) override;
};

// Have never paid, and began so many days ago.
class NonDepositorSegment : public OfferSegment {
 public:
    int RegTimeMin = 0, RegTimeMax = 0;

    bool IsDepositor() const override { return false; }
    bool IsActive() const override;
    void InitByJSON(const Json& json) override;
};
