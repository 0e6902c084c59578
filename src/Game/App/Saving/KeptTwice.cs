namespace Zorvane.Scripts.Managers;

/// <summary>The documents of which the game keeps a spare copy: what a player has paid for, or has gathered over days and weeks.</summary>
public static class KeptTwice
{
    /// <summary>As they are called in the lifetime store.</summary>
    public static readonly string[] Names =
    [
        EconomyManager.FileNameInventory,
        EconomyManager.FileNamePendingRewards,
        "GameRewardControllerData",
        "progression_event_ProgressionEventsSave",
        "bonus_levels_data",
        "collection_events_save",
        "daily_tasks_user_data",
        "sync_daily_challenge_id*_v0",
        "sync_month_id*_v0",
    ];
}
