// Names and values used in analytics events.
public sealed partial class ZorvaneAnalytics
{
    public const string StoreClose = "Store_Close";
    public const string ReceiveReward = "Receive_Reward";
    public const string EventDelivery = "Event_Delivery";
    public const string EventStart = "Event_Start";
    public const string EventComplete = "Event_Complete";
    public const string EventEnd = "Event_End";

    public const string GameTypeJourney = "Journey";
    public const string GameTypeMinigame = "Minigame";
    public const string GameTypeBonusLevel = "Bonus_Level";
    public const string GameTypeTutorial = "Tutorial";
    public const string GameTypeDailyChallenge = "Daily_Challenge";

    /// <summary>Used for classic games and for events that are not about a game.</summary>
    public const string? GameTypeNone = null;

    public enum ReceiveRewardReason { Ad, Event, Daily_Challenge }

    public enum ReceiveRewardType { Gem, Booster, Medallion }
}
