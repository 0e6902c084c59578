namespace Zorvane.Scripts.Managers.Analytics;

/// <summary>Names of analytics events and types of item transactions. "%" is a placeholder for a count.</summary>
public static class ZorvaneAnalyticEvents
{
    public const string AppStart = "App_Start";
    public const string DeepLinkOpened = "DeepLink_Opened";
    public const string PushNotificationScheduled = "PushNotification_Scheduled";
    public const string UserFunnel = "User_Funnel";
    public const string FreezeOnTutorial = "Freeze_On_Tutorial";
    public const string ScreenInteraction = "Screen_Interaction";
    public const string GameEvent = "Game_Event";

    public const string GameEndX = "Game_End%";
    public const string GameEndAnimation = "Game_End_Animation";
    public const string GameEndAnimationStart = "Game_End_Animation_Start";
    public const string GameEndAnimationFinish = "Game_End_Animation_Finish";
    public const string NewHighScore = "New_High_Score";
    public const string JourneyLevelWonX = "Journey_Level_Won%";
    public const string JourneyGameEndX = "Journey_Game_End%";

    public const string ObjectiveStart = "Objective_Start";
    public const string ObjectiveProgress = "Objective_Progress";
    public const string ObjectiveComplete = "Objective_Complete";
    public const string ObjectiveEnd = "Objective_End";
    public const string MissionsNewMissionReceived = "Quest_New";
    public const string MissionsMissionCompleted = "Quest_Complete";
    public const string MissionsLevelUp = "Level_Up";

    public const string DailyChallengeWinX = "DailyChallenge_Win_%";
    public const string DailyChallengeTinyGemCollected = "DC_TinyGem_Collected";
    public const string DailyChallengeSmallGemCollected = "DC_SmallGem_Collected";
    public const string DailyChallengeMediumGemCollected = "DC_MediumGem_Collected";
    public const string DailyChallengeLargeGemCollected = "DC_LargeGem_Collected";

    /// <summary>The events for collecting a gem, ordered by gem size from tiny to large.</summary>
    public static IReadOnlyList<string> DailyChallengeGemsCollectedEvents { get; } =
    [
        DailyChallengeTinyGemCollected,
        DailyChallengeSmallGemCollected,
        DailyChallengeMediumGemCollected,
        DailyChallengeLargeGemCollected,
    ];

    public const string ItemTransactionPayloadTypeGameOpen = "game_open";
    public const string ItemTransactionPayloadTypeInGame = "in_game";
    public const string ItemTransactionPayloadTypeInitial = "seed";
    public const string ItemTransactionPayloadTypePurchase = "purchase";
    public const string ItemTransactionPayloadTypeAd = "ad";
    public const string ItemTransactionPayloadTypeChest = "chest";
    public const string ItemTransactionPayloadManualReward = "manual_reward";
    public const string ItemTransactionPayloadSubTypePlayOn = "play_on";
}
