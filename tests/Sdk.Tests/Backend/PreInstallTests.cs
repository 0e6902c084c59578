/*
 * Checks that a device gets one test group, keeps it and receives the settings of that group. A
 * fake assembly supplies one embedded settings file per group, so it has to be added to Resources
 * before the manager picks a group. The first test follows the group through a restart to the init
 * request and the server's journal, the second reads it through the remote configuration.
 */
using System.Reflection;
using System.Text;

namespace Zorvane.Game.Tests;

/// <summary>Tests the A/B test groups for devices that ship with the game.</summary>
public sealed class PreInstallTests : ServerTest
{
    /// <summary>An assembly with embedded settings for each group.</summary>
    sealed class GroupSettingsAssembly : Assembly
    {
        public override string[] GetManifestResourceNames() =>
            [.. "abcde".Select(static group => $"Resources/Config_{group}.json")];

        public override Stream GetManifestResourceStream(string name)
        {
            // Takes the single character after the prefix, for example 'c' from
            // "Resources/Config_c.json". The returned settings name their own group, so tests can
            // tell which file was loaded.
            var group = name["Resources/Config_".Length];
            return new MemoryStream(Encoding.UTF8.GetBytes($$"""{ "group": "{{group}}" }"""));
        }
    }

    [Fact]
    public void The_group_is_kept_across_launches_and_logged_only_once()
    {
        Resources.AddFrom(new GroupSettingsAssembly());
        var manager = PreInstallManager.Instance;
        Assert.False(manager.HasUserGroup());

        Finish(manager.Initialize());
        var group = manager.UserGroup;
        Assert.Contains(group, "abcde");
        Assert.Equal(group, manager.GroupConfig["group"]);

        Reconnect();
        // The instance is fetched again after the restart, and it must know the group before
        // Initialize is called.
        manager = PreInstallManager.Instance;
        Assert.Equal(group, manager.UserGroup);

        GlobalRandom.Seed(2);   // would select another group
        Finish(manager.Initialize());
        Wait(1);
        Assert.Equal(group, (string?)TakeRequests("init")[^1].Body["custom_attributes"]!["preinstall"]);

        Wait(20);
        var journal = Program.BuiltInServer.ReadJournal();
        // The journal is read after both launches, so a second assignment event would make this
        // fail.
        var sent = Assert.Single(journal, static line => (string?)line["event"]?["name"] == "Test_Assignment");
        Assert.Contains(group, sent.ToString());
        AssertNothingFailed();
    }

    [Fact]
    public void Group_settings_apply_immediately()
    {
        Resources.AddFrom(new GroupSettingsAssembly());
        // No frame runs between this call and the check, so the settings cannot depend on a
        // response from the server.
        PreInstallManager.Instance.CreateUserGroup();
        Assert.Equal(PreInstallManager.Instance.UserGroup, SDK.RemoteConfig.GetString("group"));
    }
}
