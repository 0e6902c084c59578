namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Names of analytics events and types of item transactions. "%" is a placeholder for a count.</summary>
public static class ZorvaneAnalyticEvents
{
    public const string
        AppStart = "App_Start",
        DeepLinkOpened = "DeepLink_Opened",
        PushNotificationScheduled = "PushNotification_Scheduled",
        UserFunnel = "User_Funnel",
        FreezeOnTutorial = "Freeze_On_Tutorial",
        ScreenInteraction = "Screen_Interaction",
        GameEvent = "Game_Event";

    public const string
        GameEndX = "Game_End%",
        GameEndAnimation = "Game_End_Animation",
        GameEndAnimationStart = "Game_End_Animation_Start",
        GameEndAnimationFinish = "Game_End_Animation_Finish",
        NewHighScore = "New_High_Score",
        JourneyLevelWonX = "Journey_Level_Won%",
        JourneyGameEndX = "Journey_Game_End%";

    public const string
        ObjectiveStart = "Objective_Start",
        ObjectiveProgress = "Objective_Progress",
        ObjectiveComplete = "Objective_Complete",
        ObjectiveEnd = "Objective_End",
        MissionsNewMissionReceived = "Quest_New",
        MissionsMissionCompleted = "Quest_Complete",
        MissionsLevelUp = "Level_Up";

    public const string
        DailyChallengeWinX = "DailyChallenge_Win_%",
        DailyChallengeTinyGemCollected = "DC_TinyGem_Collected",
        DailyChallengeSmallGemCollected = "DC_SmallGem_Collected",
        DailyChallengeMediumGemCollected = "DC_MediumGem_Collected",
        DailyChallengeLargeGemCollected = "DC_LargeGem_Collected";

    /// <summary>The events for collecting a gem, ordered by gem size from tiny to large.</summary>
    public static IReadOnlyList<string> DailyChallengeGemsCollectedEvents { get; } =
    [
        DailyChallengeTinyGemCollected, DailyChallengeSmallGemCollected, DailyChallengeMediumGemCollected, DailyChallengeLargeGemCollected,
    ];

    public const string
        ItemTransactionPayloadTypeGameOpen = "game_open",
        ItemTransactionPayloadTypeInGame = "in_game",
        ItemTransactionPayloadTypeInitial = "seed",
        ItemTransactionPayloadTypePurchase = "purchase",
        ItemTransactionPayloadTypeAd = "ad",
        ItemTransactionPayloadTypeChest = "chest",
        ItemTransactionPayloadManualReward = "manual_reward",
        ItemTransactionPayloadSubTypePlayOn = "play_on";
}
