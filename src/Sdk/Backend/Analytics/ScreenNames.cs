namespace Corvantis.Analytics;

/// <summary>The names of the screens known to the SDK. The game defines additional ones.</summary>
public static class ScreenNames
{
    public const string
        Game = "Game_Screen",
        AppStart = "App_Start",
        Splash = "Splash_Screen",
        GameStart = "Game_Start",
        GameEndScreen = "Game_End",
        DailyChallengeCalendar = "Daily_Challenge_Calendar",
        Notification = "Notification",
        Settings = "Settings",
        Tutorial = "Tutorial",
        TutorialPowerUp = "Tutorial_Power_Up",
        Stats = "Statistics",
        DailyChallengeTasks = "Daily_Challenge_Tasks",
        Lobby = "Lobby",
        GameInsights = "Game_Insights",
        LanguagePopup = "Language_Menu",
        DailyChallengeTutorial = "Daily_Challenge_Tutorial",
        IAPStore = "IAP_Store",
        ProgressionEventMap = "Map",
        AwardCollection = "Award_Collection",
        GameReset = "Game_Reset",
        GameEndOptions = "Game_End_Options",
        DailyBonus = "Daily_Bonus",
        ChooseLevel = "Choose_Level",
        NotEnoughVC = "Not_Enough_VC",
        UnlockPopup = "Unlock_Popup",
        DailyChallenge = "Daily_Challenge",
        Tasks = "Tasks",
        Customisation = "Customisation",
        GDPR = "GDPR",
        IDFA = "IDFA",
        AllowNotifications = "Allow_Notifications",
        RateUs = "Rate_Us";
}
