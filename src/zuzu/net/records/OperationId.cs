namespace Zuzu;

/// <summary>What a user did with the app, as the server counts it.</summary>
public enum OperationId
{
    newDevice = 1,
    loseFocus = 2,
    obtainFocus = 3,
    quitApp = 4,
    agreeApp = 5,
    loginIn = 6,
    loginOut = 7,
    seleStage = 8,

    // taps on the home page: recommendations, class list, runner park, teacher, class teacher
    click_qkdr = 9,
    click_swxl = 10,
    click_kskp = 11,
    click_kcgw = 12,
    click_bzr = 13,

    launchApp = 14,
}
