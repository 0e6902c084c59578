namespace Corvantis.Analytics;

/// <summary>The names of the screens that the SDK knows; the game has names of its own besides.</summary>
public static class ScreenNames
{
    public const string
        AppStart = "App_Start",
        Notification = "Notification",
        Settings = "Settings",
        IAPStore = "IAP_Store",
        IDFA = "IDFA";
}
