namespace Zorvane.Scripts.Managers;

/// <summary>
/// Lists the documents for which backups are kept, such as the player's inventory and journey progress.
/// </summary>
public static class BackedUpDocuments
{
    /// <summary>The documents' names in <see cref="SimpleStorage"/>. "*" is a wildcard.</summary>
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
        "stats_UserStats",
    ];
}
