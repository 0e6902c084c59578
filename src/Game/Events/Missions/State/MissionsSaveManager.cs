namespace Zorvane.Missions;

/// <summary>Keeps what the player has reached in missions.</summary>
public sealed class MissionsSaveManager
{
    public const string DailyQuestsStorageKey = "daily_tasks_user_data";

    /// <summary>A move may bring several missions on, and is kept once. So is a mission together with what it paid.</summary>
    public ISavedValue<MissionsUserData> UserData { get; } = new TickableSaveHelper<MissionsUserData>(
        new SimpleStorageSavedValue<MissionsUserData>(DailyQuestsStorageKey, new()));

    Dictionary<string, MissionStateSave>? States => UserData.Value!.MissionsStates?.Value;

    /// <summary>Begins with the missions of another period: what was kept of the old ones is gone.</summary>
    public void CreateNewSave() => UserData.ChangeValue(static user => user.MissionsStates = new() { CreatedAt = Time.Utc });

    /// <summary>Null for a mission that was never started.</summary>
    public MissionStateSave? FindMissionState(string uuid) => States?.GetValueOrDefault(uuid);

    public void SetMissionState(string uuid, MissionStateSave state) =>
        UserData.ChangeValue(user => user.MissionsStates!.Value[uuid] = state);

    /// <summary>Keeps what was changed in place.</summary>
    public void Save() => UserData.Save();
}
