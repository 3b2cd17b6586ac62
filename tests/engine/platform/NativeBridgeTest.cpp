/*
 * Plays the phone's side of native calls with handlers written as lambdas, then calls them as game
 * code would. Definitions live in the NativeBridge of one World: New makes an object of a defined
 * class, Class reaches its fields, Call picks a handler and As turns the answer into a C++ type. A
 * class has to be defined before New can make it, and each mismatch of name, arguments or type has
 * to surface as a NativeError.
 */
#include "engine/platform/NativeBridge.h"

#include <doctest/doctest.h>

#include "engine/scene/World.h"

TEST_CASE("the game buys something in a shop of the phone") {
    World world;
    auto& native = world.Part<NativeBridge>();
    NativeObject screen("park.Screen");
    native.Define("park.Main").SetField("currentActivity", screen);
    native.DefineEnum("park.Place", {"TOP", "BOTTOM"});
    NativeObject listening;
    std::string shown;
    // Both handlers named show stay in place, and the arguments choose between them: the activity
    // alone adds "anywhere ", while a second object adds its own name.
    native.Define("park.Shop")
        .On("getChannel", [] { return "garden"; })
        .On("isOpen", [](NativeObject screen) { return bool(screen); })
        .On("buy", [&](NativeObject, std::string id, int price, NativeObject listener) { listening = listener; })
        .On("show", [&](NativeObject) { shown += "anywhere "; })
        .On("show", [&](NativeObject, NativeObject place) { shown += place.Call("name").As<std::string>() + " "; })
        .On("getPoints", [] {
            return std::vector{NativeObject("park.Point").On("getPrice", [] { return 1.5f; }), NativeObject()};
        })
        .On("getPoint", [](std::string id) { return nullptr; })
        .On("getConfig", []() -> NativeValue { throw NativeError("the shop is closed"); });

    NativeObject shop = native.New("park.Shop");
    NativeObject activity = native.Class("park.Main").Field("currentActivity").As<NativeObject>();
    CHECK(activity == screen);
    CHECK(shop.Call("getChannel").As<std::string>() == "garden");
    CHECK(shop.Call("isOpen", activity).As<bool>());

    std::string heard;
    // The handler of buy keeps the listener, so it can be called long after this call has
    // returned. It writes to heard by reference, which is why heard is declared first.
    shop.Call("buy", activity, "5", 600,
              NativeObject("park.Listener")
                  .On("onPaid", [&] { heard += "paid "; })
                  .On("onFailed", [&](int code, std::string why) { heard += std::to_string(code) + why + " "; }));
    listening.Call("onPaid");
    // The nullptr reaches the std::string parameter as an empty text, so only "3" and a blank are
    // added.
    listening.Call("onFailed", 3, nullptr);   // a text may be missing
    CHECK(heard == "paid 3 ");

    shop.Call("show", activity);
    shop.Call("show", activity, native.Class("park.Place").Field("BOTTOM"));
    CHECK(shown == "anywhere BOTTOM ");

    auto points = shop.Call("getPoints").As<std::vector<NativeObject>>();
    REQUIRE(points.size() == 2);
    CHECK(points[0].Call("getPrice").As<float>() == 1.5f);
    CHECK_FALSE(points[1]);
    CHECK_FALSE(shop.Call("getPoint", "9").As<NativeObject>());

    CHECK_THROWS_WITH_AS(shop.Call("getConfig"), "the shop is closed", NativeError);
    CHECK_THROWS_AS(shop.Call("buy", activity, 5, 600, nullptr), NativeError);   // the id is a text
    // The call itself works, as shown above; asking for "garden" as a number is what throws.
    CHECK_THROWS_AS(shop.Call("getChannel").As<int>(), NativeError);
    CHECK_THROWS_AS(shop.Call("sell"), NativeError);
    CHECK_THROWS_AS(points[1].Call("getPrice"), NativeError);
    CHECK_THROWS_AS(native.Class("park.Main").Field("nobody"), NativeError);
    CHECK_THROWS_AS(native.New("park.Bank"), NativeError);
    // The class has no "new" handler, so it can be made without arguments only.
    CHECK_THROWS_AS(native.New("park.Shop", 1), NativeError);
}

TEST_CASE("a story changes what the phone answers") {
    World world;
    auto& native = world.Part<NativeBridge>();
    // Defining the same name again extends the class: "get" still answers after the next statement
    // adds "new".
    native.Define("park.Info").On("get", [](std::string, std::string key) { return key; });
    // A "new" handler receives the arguments of New and returns the object. The number is captured
    // by value because the parameter is gone when "number" is called.
    native.Define("park.Info").On("new", [](int number) {
        return NativeObject("park.Info").On("number", [number] { return number; });
    });
    NativeObject info = native.New("park.Info", 7);
    CHECK(info.Call("number").As<int>() == 7);
    CHECK(info.Call("get", ".", "lang").As<std::string>() == "lang");
    // A handler that takes NativeArguments gets the whole list, here two texts. It takes over from
    // the earlier "get", even for an object made before.
    native.Define("park.Info").On("get", [](const NativeArguments& arguments) {
        return static_cast<int>(arguments.size());
    });
    CHECK(info.Call("get", ".", "lang").As<int>() == 2);

    bool shown = false;
    // The function is only queued here and runs within the next Frame.
    native.RunOnUiThread([&] { shown = true; });
    CHECK_FALSE(shown);
    world.Frame(0.1f);
    CHECK(shown);
}
