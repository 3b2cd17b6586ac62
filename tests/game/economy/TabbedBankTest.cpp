#include "game/economy/bank/UIOfferBankPopup.h"
#include "tests/game/ui/Windows.h"

// Pages as the offers and the store fill them.
static std::string BankWith(int pages) {
    std::string all;
    for (int i = 0; i < pages; ++i) all += std::string(i ? ", " : "") + R"({"name": "Page", "rect": {}})";
    return R"({"type": "Template", "rect": {}, "components": [{"type": "UIOfferBankPopup", "nameId": "TabbedBank", "scrollRect": "Pages", "offersTabButton": "Offers", "coinsTabButton": "Coins", "packsTabButton": "Packs"}],
        "children": [{"name": "Pages", "rect": {}, "components": [{"type": "UIScrollRectBank", "bank": "/", "tabs": ["Coins", "Packs", "Offers"], "content": "..", "emptyPage": "Page"}], "children": [)" +
           all + R"(]},
            {"name": "Offers", "components": [{"type": "UIButton"}, {"type": "UIImage"}]}, {"name": "Packs", "components": [{"type": "UIButton"}, {"type": "UIImage"}]},
            {"name": "Coins", "components": [{"type": "UIButton"}, {"type": "UIImage"}]}]})";
}

TEST_CASE("the bank in tabs shows those that lead somewhere, the nearest one brightest") {
    for (auto [pages, tabs] : {std::pair{1, ""}, {2, "Offers Coins "}, {3, "Offers Coins "}}) {
        CAPTURE(pages);
        Windows windows({{"ui_main/TabbedBank.json", BankWith(pages)}});
        auto* source = windows.assets.Get<SceneObject>("ui_main/TabbedBank")->Get<UIBaseWindow>();
        auto* bank = dynamic_cast<UIOfferBankPopup*>(windows.manager.LoadWindowByPrefab(source, true, -1));
        bank->OpenPopup();
        windows.Wait(0.3f);
        std::string shown;
        for (auto* button : {bank->offersTabButton.Get(), bank->packsTabButton.Get(), bank->coinsTabButton.Get()})
            if (button->object->IsActive()) shown += button->object->name + " ";
        CHECK(shown == tabs);
    }
    struct Row {
        int tab, pages;
        float position, alpha;
    };
    for (auto [tab, pages, position, alpha] : {Row{0, 3, 0, 1}, {0, 3, -0.5f, 1}, {0, 3, -1.5f, 0.5f}, {1, 3, -1.5f, 0.5f}, {1, 3, -2, 1}, {0, 1, -0.25f, 0.75f}}) {
        CAPTURE(tab);
        CAPTURE(position);
        CHECK(UIScrollRectBank::AlphaOf(tab, pages, position) == doctest::Approx(alpha));
    }
}
