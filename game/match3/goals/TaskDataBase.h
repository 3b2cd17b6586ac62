#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Sprite.h"

// How each kind of goal looks, and what it is called.
class TaskDataBase : public Asset {
 public:
    struct TaskData {
        std::string name;              // for the back office
        int id = 0;
        std::string localizationKey;   // in the sheet "Match3", with plural forms
        Ref<Sprite> icon;
        float nearWinValue = 0;
        std::string piece;             // template of what is collected; empty: it is always there
    };

    float generalNearWinValue = 3;
    std::vector<TaskData> taskDatas;

    std::optional<std::string> GetNameByID(int id) const;
    std::optional<std::string> GetLocalizationKeyByID(int id) const;
    Sprite* GetIconByID(int id) const;
    std::optional<float> GetNearWinValueByID(int id) const;   // spare
    std::string GetPieceByID(int id) const;
    int GetIDByName(std::string_view name) const;   // spare: 0 when there is none

 private:
    const TaskData* Find(int id) const;
};
