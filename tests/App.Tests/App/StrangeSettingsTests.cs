using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>The settings of a server stay on the device: wrong ones would keep the player out at every start.</summary>
public sealed class StrangeSettingsTests : GameTest
{
    [Theory]
    [InlineData("\"x\"")]
    [InlineData("null")]
    [InlineData("-1")]
    [InlineData("7")]
    [InlineData("true")]
    [InlineData("[]")]
    [InlineData("[null, 1]")]
    [InlineData("{}")]
    public void Whatever_a_setting_says_a_classic_game_can_be_played(string value) => PlayWith(_ => JToken.Parse(value));

    /// <summary>The outer form is right, but every value inside an object or a list is missing.</summary>
    [Fact]
    public void Settings_may_lack_all_that_they_hold() => PlayWith(static shipped => Empty(shipped));

    void PlayWith(Func<JToken, JToken> spoil)
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        var shipped = JObject.Parse(Resources.Text("RemoteConfig")!);
        var settings = shipped.Properties().ToDictionary(static setting => setting.Name, setting => spoil(setting.Value));
        SimpleStorage.Instance.Save(Corvantis.RemoteConfig.SimpleStorageKey, settings);
        Restart();
        Program.Gate.Instead = Faults.Status(500);
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        for (var i = 0; i < 6; i++) Assert.True(Player.Move());
        // What cannot be read is told in two lines.
        Assert.Empty(Logged.Zip(Logged.Skip(1)).Where(static lines => lines.Second.Type == LogType.Exception
            && !lines.First.Text.Contains("Failed to deserialize")).Select(static lines => lines.Second.Text));
    }

    static JToken Empty(JToken value) => value switch
    {
        JObject o => new JObject(o.Properties().Select(static p => new JProperty(p.Name, Empty(p.Value)))),
        JArray list => new JArray(list.Select(Empty)),
        _ => JValue.CreateNull(),
    };
}
