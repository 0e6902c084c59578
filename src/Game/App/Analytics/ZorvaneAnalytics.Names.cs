// Names and values used in analytics events.
public sealed partial class ZorvaneAnalytics
{
    public const string
        StoreClose = "Store_Close",
        ReceiveReward = "Receive_Reward",
        EventDelivery = "Event_Delivery",
        EventStart = "Event_Start",
        EventComplete = "Event_Complete",
        EventEnd = "Event_End";

    public const string
        GameTypeJourney = "Journey",
        GameTypeMinigame = "Minigame",
        GameTypeBonusLevel = "Bonus_Level",
        GameTypeTutorial = "Tutorial",
        GameTypeDailyChallenge = "Daily_Challenge";

    /// <summary>Used for classic games and for events that are not about a game.</summary>
    public const string? GameTypeNone = null;

    public enum ReceiveRewardReason { Ad, Event, Daily_Challenge }

    public enum ReceiveRewardType { Gem, Booster, Medallion }
}
