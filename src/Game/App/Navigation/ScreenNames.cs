namespace Zorvane.Scripts.Screens;

/// <summary>The screen names used in analytics.</summary>
public static class ScreenNames
{
    public const string
        AllowNotifications = "Allow_Notifications",
        AppStart = "App_Start",
        AwardCollection = "Award_Collection",
        BlockingOfflinePlayPopup = "Block_Offline_Popup",
        BonusLevelsIntroPopup = "Bonus_Levels_Intro",
        BonusLevelsPopup = "Bonus_Levels",
        BonusLevelsUnlockPopup = "Bonus_Levels_Unlock",
        CalendarScreen = "Daily_Challenge_Calendar",
        ClassicScreen = "Classic",
        CollectEventsEndGameScreen = "Meta_Growth_Popup",
        CollectionsScreen = "DC_Awards_Screen",
        ContinueWithPowerUpPopup = "Game_End_Options",
        DailyChallengeGameScreen = "Daily_Challenge",
        DailyChallengeTutorialScreen = "Daily_Challenge_Tutorial",
        DailyScreen = "Daily",
        DataCollectionConsent = "Privacy_Policy",
        DebugScreen = "Debug",
        DeepLink = "Deeplink",
        EventPopup = "Event_Popup",
        FlexiblePopup = "Flexible_Popup",
        ForceUpdateScreen = "Force_Update",
        GameEndOptions = "Game_End_Options",
        GameEndScreen = "Game_End",
        GameScreen = "Game_Screen",
        Gdpr = "GDPR",
        IAPStore = Corvantis.Analytics.ScreenNames.IAPStore,
        Idfa = "IDFA",
        JourneyAwardsScreen = "Journey_Awards_Screen",
        JourneyEnd = "Journey_End",
        LanguagePopup = "Language_Menu",
        LobbyScreen = "Lobby",
        ManualReward = "Manual_Reward",
        MissionsEndGamePopup = "Quest_Progress",
        MissionsOnboardingLobbyOverlay = "Onboarding_Tasks_Lobby_Overlay",
        MissionsOnboardingTutorialCard = "Onboarding_Tasks_Card",
        MissionsScreen = "Tasks",
        NativeAppUpdate = "Native_app_update",
        Notification = "Push_Notification",
        OnboardingScreen = "Onboarding_Screen",
        PlantRoomScreen = "Plant_Room",
        PowerUpPreview = "Power_Up_Preview",
        PowerUpPurchase = "Power_Up_Purchase",
        ProgressionEventMap = "Map",
        QuestsScreen = "Quests_Popup",
        RateUs = "Rate_Us",
        RestartPopup = "Restart_Popup",
        SettingsScreen = "Settings",
        ShopConnectionFailed = "Connection_Failed",
        ShopUserOffline = "User_Offline",
        StatsScreen = "Statistics",
        SurveyPopup = "Questionnaire_Popup",
        TargetScoreTutorialScreen = "Tutorial_Score_Mode",
        TilesCollectTutorialScreen = "Tutorial_Collection_Mode",
        TutorialCard = "Tutorial_Card",
        TutorialPowerUp = "Tutorial_Power_Up",
        TutorialScreen = "Tutorial";

    public static string GetScreenNameByLobbyType(Screens.LobbyScreen lobbyType) => lobbyType switch
    {
        Screens.LobbyScreen.ProgressionEvent => ProgressionEventMap,
        Screens.LobbyScreen.Classic => ClassicScreen,
        Screens.LobbyScreen.Daily => DailyScreen,
        Screens.LobbyScreen.Missions => MissionsScreen,
        Screens.LobbyScreen.PlantRoom => PlantRoomScreen,
        _ => LobbyScreen,
    };

    public static string GetScreenNameByTutorialMode(GameLogic.ScoreMode mode) => mode switch
    {
        GameLogic.ScoreMode.TilesCollect => TilesCollectTutorialScreen,
        GameLogic.ScoreMode.TargetScore => TargetScoreTutorialScreen,
        _ => TutorialScreen,
    };
}
