#include "game/online/friends/SharingManager.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/platform/Files.h"
#include "engine/platform/NativeBridge.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/online/friends/FacebookActions.h"

DESCRIBE(SharingManager) { type.Base<Component>(); }

void SharingManager::Init() {
    World::Current().scenes.KeepAcrossLoads(object);
    AssetBundlesLoader* bundles = AssetBundlesLoader::Instance();
    if (!bundles || !bundles->IsAssetBundleLoaded("settings")) return;
    settings = bundles->GetBundleAssetByName<SharingSettings>("settings", "SharingSettings");
    ogSettings = bundles->GetBundleAssetByName<OpenGraphSharingSettings>("settings", "OpenGraphSharingSettings");
}

// --- the photo

std::string SharingManager::GetFullPath(const std::string& path) { return Files::Join(World::Current().Part<Folders>().persistent, path); }

std::shared_ptr<const Image> SharingManager::GetScreenShot(const std::string& path) {
    const auto picture = std::make_shared<const Image>(World::Current().Part<Screen>().TakePicture(Camera::Main()));
    if (!writer) writer = std::make_shared<Worker>();
    writer->Post([picture, file = GetFullPath(path)] {
        if (!picture->IsEmpty()) (void)picture->SavePng(file);
    });
    return picture;
}

// --- the phone's own sheet

static void OpenShareSheet(const std::string& title, const std::string& subject, const std::string& body, const std::string& file) {
    const bool exists = Files::Exists(file);
    Log::Info("File exist : {}", exists ? "True" : "False");
    if (!exists) return;
    NativeBridge& phone = World::Current().Part<NativeBridge>();
    try {
        const NativeObject intents = phone.Class("android.content.Intent");
        auto constant = [&](const char* name) { return intents.Field(name); };
        NativeObject intent = phone.New("android.content.Intent");
        intent.CallWith("setAction", {constant("ACTION_SEND")});
        const NativeValue picture = phone.Class("android.net.Uri").Call("fromFile", phone.New("java.io.File", file));
        intent.CallWith("putExtra", {constant("EXTRA_STREAM"), picture});
        intent.CallWith("putExtra", {constant("EXTRA_TEXT"), body});
        intent.CallWith("putExtra", {constant("EXTRA_SUBJECT"), subject});
        intent.Call("setType", "image/png");
        const NativeValue chooser = intents.Call("createChooser", intent, title);
        phone.Class("com.brambu.Player").Field("currentActivity").As<NativeObject>().CallWith("startActivity", {chooser});
    } catch (const NativeError& error) {
        Log::Info("There is nothing to share with: {}", error.what());
    }
}

void SharingManager::Share(const std::string& title, const std::string& subject, const std::string& body, const std::string& path,
                           std::function<void()> back) {
    Run(ShareRoutine(title, subject, body, path, std::move(back)));
}

Routine SharingManager::ShareRoutine(std::string title, std::string subject, std::string body, std::string path, std::function<void()> back) {
    co_await EndOfFrame{};
    const bool isFirst = !std::exchange(isProcessing, true);
    if (isFirst) {
        if (writer) writer->WaitUntilIdle();
        OpenShareSheet(title, subject, body, GetFullPath(path));
        co_await Until([this] { return isFocus; });
        isProcessing = false;
    }
    if (back) back();
}

// --- Facebook. Who does not sign in within half a minute does not want to.

Routine SharingManager::WhenSignedIn(std::function<void()> then, FacebookSdk::Then otherwise) {
    for (int second = 0; second < 30 && !FacebookSdk::IsLoggedIn(); ++second) co_await RealSeconds(1);
    if (FacebookSdk::IsLoggedIn()) then();
    else if (otherwise) otherwise({});
}

void SharingManager::ShareToFaceBook(const std::string& link, FacebookSdk::Then handler) {
    FacebookActions::LoginToFbWithInternetCheckingWithoutWindow(FacebookActions::FbLoginRewardedType::None);
    Run(WhenSignedIn([link, handler] { FacebookSdk::ShareLink(link, handler); }, handler));
}

void SharingManager::PostToFaceBook(const std::string& /*title*/, const std::string& description, const std::string& path,
                                    std::shared_ptr<const Image> picture, FacebookSdk::Then handler) {
    FacebookSdk::LogInWithPublishPermissions("publish_actions");
    Run(WhenSignedIn([=] { FacebookSdk::PostPhoto(path, picture->WritePng(), description, handler); }, handler));
}
