#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/graphics/Image.h"
#include "engine/platform/Threads.h"
#include "game/core/MonoSingleton.h"
#include "game/online/friends/FacebookSdk.h"
#include "game/online/friends/SharingSettings.h"

// Shows the player's park to others: a photo through the phone's own sheet, links and photos on Facebook.
class SharingManager : public MonoSingleton<SharingManager> {
 public:
    Ref<SharingSettings> settings;
    Ref<OpenGraphSharingSettings> ogSettings;
    bool isProcessing = false;   // the phone's sheet is open
    bool isFocus = true;

    // `back` runs when the player is in the game again; at once while another share is under way.
    void Share(const std::string& title, const std::string& subject, const std::string& body, const std::string& path, std::function<void()> back);
    void ShareToFaceBook(const std::string& link, FacebookSdk::Then handler);
    void PostToFaceBook(const std::string& title, const std::string& description, const std::string& path, std::shared_ptr<const Image> picture,
                        FacebookSdk::Then handler);

    // What the main camera sees, also as a file there.
    static std::string GetFullPath(const std::string& path);
    std::shared_ptr<const Image> GetScreenShot(const std::string& path);

    void Init() override;
    void WhenFocused(bool focused) override { isFocus = focused; }

 private:
    Routine ShareRoutine(std::string title, std::string subject, std::string body, std::string path, std::function<void()> back);
    static Routine WhenSignedIn(std::function<void()> then, FacebookSdk::Then otherwise);

    std::shared_ptr<Worker> writer;   // of the file
};
