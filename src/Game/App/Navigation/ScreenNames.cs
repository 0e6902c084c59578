/*
 * Supplies the strings that identify screens in analytics, and two lookups that turn a lobby
 * screen or a score mode into one of them. ScreenShownHelper also uses these values: it compares a
 * screen's name with some of them and stores its daily counts under the name, so changing a value
 * affects counting as well as reporting. A value can differ from its constant's name, so search
 * for both when tracing an event.
 */
namespace Zorvane.Scripts.Screens;

/// <summary>The screen names used in analytics.</summary>
public static class ScreenNames
{
    public const string AllowNotifications = "Allow_Notifications";
    public const string AppStart = "App_Start";
    public const string AwardCollection = "Award_Collection";
    public const string BlockingOfflinePlayPopup = "Block_Offline_Popup";
    public const string BonusLevelsIntroPopup = "Bonus_Levels_Intro";
    public const string BonusLevelsPopup = "Bonus_Levels";
    public const string BonusLevelsUnlockPopup = "Bonus_Levels_Unlock";
    public const string CalendarScreen = "Daily_Challenge_Calendar";
    public const string ClassicScreen = "Classic";
    public const string CollectEventsEndGameScreen = "Meta_Growth_Popup";
    public const string CollectionsScreen = "DC_Awards_Screen";
    /// <summary>
    /// Has the same value as GameEndOptions, so the two cannot be told apart by name in logs or
    /// daily counts.
    /// </summary>
    public const string ContinueWithPowerUpPopup = "Game_End_Options";
    public const string DailyChallengeGameScreen = "Daily_Challenge";
    public const string DailyChallengeTutorialScreen = "Daily_Challenge_Tutorial";
    public const string DailyScreen = "Daily";
    public const string DataCollectionConsent = "Privacy_Policy";
    public const string DebugScreen = "Debug";
    /// <summary>
    /// Serves as the source that ZorvaneDeeplinkManager passes on when a link runs an action.
    /// </summary>
    public const string DeepLink = "Deeplink";
    public const string EventPopup = "Event_Popup";
    public const string FlexiblePopup = "Flexible_Popup";
    public const string ForceUpdateScreen = "Force_Update";
    public const string GameEndOptions = "Game_End_Options";
    public const string GameEndScreen = "Game_End";
    /// <summary>
    /// ScreenShownHelper matches this exact value to let the next lobby group screen be counted
    /// again.
    /// </summary>
    public const string GameScreen = "Game_Screen";
    public const string Gdpr = "GDPR";
    /// <summary>
    /// Takes its value from the analytics library's own constant, so both stay equal when compiled
    /// together.
    /// </summary>
    public const string IAPStore = Corvantis.Analytics.ScreenNames.IAPStore;
    public const string Idfa = "IDFA";
    public const string JourneyAwardsScreen = "Journey_Awards_Screen";
    public const string JourneyEnd = "Journey_End";
    public const string LanguagePopup = "Language_Menu";
    /// <summary>
    /// In expressions within this class, the plain name LobbyScreen means this string, so the
    /// switch below writes Screens.LobbyScreen to reach the enum.
    /// </summary>
    public const string LobbyScreen = "Lobby";
    public const string ManualReward = "Manual_Reward";
    public const string MissionsEndGamePopup = "Quest_Progress";
    public const string MissionsOnboardingLobbyOverlay = "Onboarding_Tasks_Lobby_Overlay";
    public const string MissionsOnboardingTutorialCard = "Onboarding_Tasks_Card";
    public const string MissionsScreen = "Tasks";
    public const string NativeAppUpdate = "Native_app_update";
    public const string Notification = "Push_Notification";
    public const string OnboardingScreen = "Onboarding_Screen";
    public const string PlantRoomScreen = "Plant_Room";
    public const string PowerUpPreview = "Power_Up_Preview";
    public const string PowerUpPurchase = "Power_Up_Purchase";
    public const string ProgressionEventMap = "Map";
    public const string QuestsScreen = "Quests_Popup";
    public const string RateUs = "Rate_Us";
    public const string RestartPopup = "Restart_Popup";
    public const string SettingsScreen = "Settings";
    public const string ShopConnectionFailed = "Connection_Failed";
    public const string ShopUserOffline = "User_Offline";
    public const string StatsScreen = "Statistics";
    public const string SurveyPopup = "Questionnaire_Popup";
    public const string TargetScoreTutorialScreen = "Tutorial_Score_Mode";
    public const string TilesCollectTutorialScreen = "Tutorial_Collection_Mode";
    public const string TutorialCard = "Tutorial_Card";
    public const string TutorialPowerUp = "Tutorial_Power_Up";
    public const string TutorialScreen = "Tutorial";

    /// <summary>
    /// Home has no arm of its own and gets "Lobby" from the last one. A new enum member would also
    /// be reported as "Lobby" until it is given an arm.
    /// </summary>
    public static string GetScreenNameByLobbyType(Screens.LobbyScreen lobbyType) => lobbyType switch
    {
        Screens.LobbyScreen.ProgressionEvent => ProgressionEventMap,
        Screens.LobbyScreen.Classic => ClassicScreen,
        Screens.LobbyScreen.Daily => DailyScreen,
        Screens.LobbyScreen.Missions => MissionsScreen,
        Screens.LobbyScreen.PlantRoom => PlantRoomScreen,
        _ => LobbyScreen,
    };

    /// <summary>
    /// A mode other than the two listed gets the general "Tutorial" name, while TargetScore, for
    /// example, gives "Tutorial_Score_Mode".
    /// </summary>
    public static string GetScreenNameByTutorialMode(GameLogic.ScoreMode mode) => mode switch
    {
        GameLogic.ScoreMode.TilesCollect => TilesCollectTutorialScreen,
        GameLogic.ScoreMode.TargetScore => TargetScoreTutorialScreen,
        _ => TutorialScreen,
    };
}
