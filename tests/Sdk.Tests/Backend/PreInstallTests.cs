using System.Reflection;
using System.Text;

namespace Zorvane.Game.Tests;

/// <summary>Installs that come with their devices and are tested in groups.</summary>
public sealed class PreInstallTests : ServerTest
{
    /// <summary>Ships with settings for each group.</summary>
    sealed class Shipped : Assembly
    {
        public override string[] GetManifestResourceNames() => [.. "abcde".Select(static group => $"Resources/Config_{group}.json")];
        public override Stream GetManifestResourceStream(string name) =>
            new MemoryStream(Encoding.UTF8.GetBytes($$"""{ "group": "{{name["Resources/Config_".Length]}}" }"""));
    }

    [Fact]
    public void A_group_is_drawn_once_brings_its_settings_and_is_told_once()
    {
        Resources.AddFrom(new Shipped());
        var manager = PreInstallManager.Instance;
        Assert.False(manager.HasUserGroup());
        Finish(manager.Initialize());
        var group = manager.UserGroup;
        Assert.Contains(group, "abcde");
        Assert.Equal(group, manager.GroupConfig["group"]);

        Reconnect();
        Assert.Equal(group, PreInstallManager.Instance.UserGroup);
        Finish(PreInstallManager.Instance.Initialize());
        Wait(1);
        Assert.Equal(group, (string?)TakeRequests("init")[^1].Body["custom_attributes"]!["preinstall"]);
        Wait(20);
        var told = Assert.Single(Program.Box.ReadJournal(), static line => (string?)line["event"]?["name"] == "Test_Assignment");
        Assert.Contains(group, told.ToString());
        AssertNothingFailed();
    }

    [Fact]
    public void The_settings_of_the_group_count_until_the_server_sends_others()
    {
        Resources.AddFrom(new Shipped());
        PreInstallManager.Instance.CreateUserGroup();
        Assert.Equal(PreInstallManager.Instance.UserGroup, SDK.RemoteConfig.GetString("group"));
    }
}
