namespace Zorvane.Scripts.Managers;

/// <summary>
/// Divides the installs that came with their devices into groups, each with settings of its own, before the game server knows them. Builds
/// for such devices start it.
/// </summary>
public sealed class PreInstallManager : SingletonLazyCreator<PreInstallManager>
{
    const string TestName = "preinstall";

    static readonly string[] groups = ["a", "b", "c", "d", "e"];

    readonly PrefsValue<string> userGroup = new("QRV_Local_User_Group", "");
    readonly PrefsValue<bool> isAssignmentSent = new("Preinstall_Test_Assignment_Send", false);

    /// <summary>Stays for as long as the install; empty until there is one.</summary>
    public string UserGroup => userGroup;
    /// <summary>The settings that the group was given in this run.</summary>
    public IReadOnlyDictionary<string, object?> GroupConfig { get; private set; } = new Dictionary<string, object?>();

    public bool HasUserGroup() => UserGroup != "";

    /// <summary>Ends when the group is known to everybody.</summary>
    public Task Initialize()
    {
        if (!HasUserGroup()) CreateUserGroup();
        SetCustomAttribute();
        return CheckAnalyticsEvent();
    }

    /// <summary>Its settings count as fetched ones do: until the server sends others.</summary>
    public void CreateUserGroup()
    {
        userGroup.Value = groups.RandomElement();
        if (Resources.Text($"Config_{UserGroup}") is { } text && JSON.Deserialize<Dictionary<string, object?>>(text) is { } config)
        {
            GroupConfig = config;
            SDK.RemoteConfig.NewValuesFetched(config);
        }
        Tell($"Created with: UserGroup = {UserGroup}");
    }

    /// <summary>The game server hears of the group with the next start-up call.</summary>
    public void SetCustomAttribute()
    {
        SDK.GameServer.SetCustomAttribute(TestName, UserGroup);
        Tell($"Set custom attribute: [{TestName}] = {UserGroup}");
    }

    /// <summary>Tells the analytics of the group, once for each install and not before the game server has answered.</summary>
    public async Task CheckAnalyticsEvent()
    {
        await SDK.GameServer.InitCallTask;
        if (isAssignmentSent) return;
        isAssignmentSent.Value = true;
        SDK.Analytics.LogEvent("Test_Assignment", TestName, UserGroup);
    }

    static void Tell(string what) => ZorvaneLogger.Log(what, ZorvaneLogger.Context.UserGroup);
}
