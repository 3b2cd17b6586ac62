#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/scene/World.h"
#include "game/analytics/log/LogSettings.h"

namespace LogSystem {

enum class LogType { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

// Keeps what the log says in files, one for each run of the game. A message waits in memory until the game goes to the
// background or ends, so that no frame writes.
class LogManager : public Component {
 public:
    static constexpr const char* LOG_SETTINGS_FILE_NAME = "LogSettings";
    static constexpr int CURRENT_SESSION_NUMBER = 0;   // of its file; older ones have higher numbers

    static inline WorldValue<Ref<LogManager>> Instance;   // the newest one

    const ::LogSystem::LogSettings& LogSettings() const { return *settings; }
    void HandleLog(const std::string& message, const std::string& stackTrace, LogType type);
    void OpenStream();
    void CloseStream();
    // All files to the game server, if there is one. The callback gets its answers.
    void UploadToServer(std::function<void(const std::vector<std::string>&)> callback = {});
    void TestUpload() { UploadToServer(); }

    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenDisabled() override;
    void WhenPaused(bool paused) override;

 private:
    struct Waiting;
    using Replies = std::function<void(const std::vector<std::string>&)>;

    void RotateFiles() const;
    void Flush();
    Routine Upload(Replies callback);

    Ref<::LogSystem::LogSettings> settings;
    std::shared_ptr<Waiting> waiting;             // what was said since the file was written last, by any thread
    std::unique_ptr<FileAppender> StreamWriter;   // none when it is closed
    int listener = 0;
};

}   // namespace LogSystem
