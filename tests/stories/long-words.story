# What sells and gives says it in every language: no word is longer than its place, none too small to be read.
start with the save third-day.json
for each language in EN, DE, ES, FR, ID, IT, NL, JA, KO, NO, PT, PT_BR, RU, TR, ZH_CN, ZH_TW
    set preference K3V_lastLanguage to {language}
    start
    enter the park
    for each window in CoinsPopup, FirstBuyPackPopup, SpecialGiftPackPopup, LivesPopup, LivesFullPopup, GetMoreLives, NotEnoughKeys, ReceiveCurrencyPopup
        open window {window}
        wait 1 second
        expect texts that do not fit are none
        press back
        wait 0.5 seconds
    end
    tap Currencies/Counter#2
    for each tab in Tab0, Tab1
        wait 1 second
        tap BankPopup/Tabs/{tab}
        wait 1 second
        expect texts that do not fit are none
    end
    press back
    wait 0.5 seconds
    tap JournalButton
    wait 1 second
    for each tab in Shop, Training
        tap Tabs/{tab}
        wait 1 second
        expect texts that do not fit are none
    end
    press back
    wait 0.5 seconds
    guests bring "chapter1Day1Reward"
    wait 2.5 seconds
    expect texts that do not fit are none
    open window MissingForNDaysPopup
    wait 1 second
    expect texts that do not fit are none
end
