#include "game/publisher/sdkproxy/Toast.h"

#include "engine/base/Log.h"
#include "game/publisher/sdkproxy/SdkProxy.h"

static void MakeToast(const std::string& message) {
    const NativeObject screen = Pelko::SdkProxy::activity();
    const NativeObject context = screen ? screen.Call("getApplicationContext").As<NativeObject>() : screen;
    const NativeObject toast = World::Current().Part<NativeBridge>().Class("android.widget.Toast");
    toast.Call("makeText", context, message, toast.Field("LENGTH_SHORT").As<int>()).As<NativeObject>().Call("show");
}

void Pelko::Toast::ShowMessage(const std::string& message) {
    World::Current().Part<NativeBridge>().RunOnUiThread([message] {
        try {
            MakeToast(message);
        } catch (const NativeError& error) {
            Log::Info("'{}' could not be shown: {}", message, error.what());
        }
    });
}
