namespace Zorvane.Missions;

/// <summary>Stores the player's progress in missions.</summary>
public sealed class MissionsSaveManager
{
    public const string DailyQuestsStorageKey = "daily_tasks_user_data";

    /// <summary>Saved once for all changes of a frame, such as several missions advanced by a move, or a mission and its reward.</summary>
    public ISavedValue<MissionsUserData> UserData { get; } = new TickableSaveHelper<MissionsUserData>(
        new SimpleStorageSavedValue<MissionsUserData>(DailyQuestsStorageKey, new()));

    Dictionary<string, MissionStateSave>? States => UserData.Value!.MissionsStates?.Value;

    /// <summary>Starts a new save for the missions of another period. The progress in the previous ones is discarded.</summary>
    public void CreateNewSave() => UserData.ChangeValue(static user => user.MissionsStates = new() { CreatedAt = Time.Utc });

    /// <summary>Returns null if the mission was never started.</summary>
    public MissionStateSave? FindMissionState(string uuid) => States?.GetValueOrDefault(uuid);

    public void SetMissionState(string uuid, MissionStateSave state) =>
        UserData.ChangeValue(user => user.MissionsStates!.Value[uuid] = state);

    /// <summary>Saves changes that were made in place.</summary>
    public void Save() => UserData.Save();
}
