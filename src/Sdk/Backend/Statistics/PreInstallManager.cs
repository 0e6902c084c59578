namespace Zorvane.Scripts.Managers;

/// <summary>
/// Assigns this install to a random A/B test group, which can have its own config. Meant for devices that ship with the
/// game; currently unused.
/// </summary>
public sealed class PreInstallManager : SingletonLazyCreator<PreInstallManager>
{
    const string TestName = "preinstall";

    static readonly string[] groups = ["a", "b", "c", "d", "e"];

    readonly PrefsValue<string> userGroup = new("QRV_Local_User_Group", "");
    readonly PrefsValue<bool> isAssignmentSent = new("Preinstall_Test_Assignment_Send", false);

    /// <summary>The install's test group, or an empty string if none has been assigned.</summary>
    public string UserGroup => userGroup;
    /// <summary>The group's config. Empty if the group has none or was assigned in an earlier launch.</summary>
    public IReadOnlyDictionary<string, object?> GroupConfig { get; private set; } = new Dictionary<string, object?>();

    public bool HasUserGroup() => UserGroup != "";

    /// <summary>Assigns a group if there is none yet, and reports the group.</summary>
    public Task Initialize()
    {
        if (!HasUserGroup()) CreateUserGroup();
        SetCustomAttribute();
        return CheckAnalyticsEvent();
    }

    /// <summary>Assigns a random group, and applies its config as if it were fetched remote config.</summary>
    public void CreateUserGroup()
    {
        userGroup.Value = groups.RandomElement();

        var text = Resources.Text($"Config_{UserGroup}");
        var config = text is null ? null : JSON.Deserialize<Dictionary<string, object?>>(text);
        if (config is not null)
        {
            GroupConfig = config;
            SDK.RemoteConfig.NewValuesFetched(config);
        }
        LogMessage($"Created with: UserGroup = {UserGroup}");
    }

    /// <summary>Reports the group to the game server with the next init call.</summary>
    public void SetCustomAttribute()
    {
        SDK.GameServer.SetCustomAttribute(TestName, UserGroup);
        LogMessage($"Set custom attribute: [{TestName}] = {UserGroup}");
    }

    /// <summary>Reports the group to analytics, once per install and only after an init call has succeeded.</summary>
    public async Task CheckAnalyticsEvent()
    {
        await SDK.GameServer.InitCallTask;
        if (isAssignmentSent) return;

        isAssignmentSent.Value = true;
        SDK.Analytics.LogEvent("Test_Assignment", TestName, UserGroup);
    }

    static void LogMessage(string message) => ZorvaneLogger.Log(message, ZorvaneLogger.Context.UserGroup);
}
