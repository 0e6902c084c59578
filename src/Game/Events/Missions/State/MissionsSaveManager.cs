namespace Zorvane.Missions;

/// <summary>Stores the player's mission progress and XP.</summary>
public sealed class MissionsSaveManager
{
    public const string DailyQuestsStorageKey = "daily_tasks_user_data";

    /// <summary>
    /// The saved data. Changes are saved only once per frame, because a single move may advance several missions.
    /// </summary>
    public ISavedValue<MissionsUserData> UserData { get; } = new TickableSaveHelper<MissionsUserData>(
        new SimpleStorageSavedValue<MissionsUserData>(DailyQuestsStorageKey, new()));

    Dictionary<string, MissionStateSave>? States => UserData.Value!.MissionsStates?.Value;

    /// <summary>Starts an empty save for the missions of a new period.</summary>
    public void CreateNewSave() =>
        UserData.ChangeValue(static user => user.MissionsStates = new() { CreatedAt = Time.Utc });

    /// <summary>Returns the saved state of a mission, or null if there is none.</summary>
    public MissionStateSave? FindMissionState(string uuid) => States?.GetValueOrDefault(uuid);

    public void SetMissionState(string uuid, MissionStateSave state) =>
        UserData.ChangeValue(user => user.MissionsStates!.Value[uuid] = state);

    /// <summary>Saves changes that were made directly to a mission's state.</summary>
    public void Save() => UserData.Save();
}
