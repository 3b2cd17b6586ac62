# The game starts and has its words in each of its languages.
start with a new save
for each language in EN, DE, ES, FR, ID, IT, NL, JA, KO, NO, PT, PT_BR, RU, TR, ZH_CN, ZH_TW
    set preference K3V_lastLanguage to {language}
    start
    enter the park
    tap Top/SettingsButton
    wait 1 second
    expect preference K3V_lastLanguage is {language}
    expect tree does not contain "#!#"
end

for each language in EN, DE, JA, ZH_CN
    set preference K3V_lastLanguage to {language}
    start
    enter the park
    tap Top/SettingsButton
    wait 1 second
    take a picture "{language}"
end
