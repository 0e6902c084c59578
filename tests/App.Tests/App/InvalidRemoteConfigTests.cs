using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>
/// Remote config is cached on the device. If invalid values stopped the game, they would do so at every launch.
/// </summary>
public sealed class InvalidRemoteConfigTests : GameTest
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
    public void A_classic_game_can_be_played_with_invalid_settings(string value) => PlayWith(_ => JToken.Parse(value));

    /// <summary>Objects and lists keep their structure, but every value in them is null.</summary>
    [Fact]
    public void A_classic_game_can_be_played_with_null_in_all_settings() => PlayWith(WithNullValues);

    void PlayWith(Func<JToken, JToken> spoil)
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        var shipped = JObject.Parse(Resources.Text("RemoteConfig")!);
        var spoiled = shipped.Properties()
            .ToDictionary(static setting => setting.Name, setting => spoil(setting.Value));
        SimpleStorage.Instance.Save(Corvantis.RemoteConfig.SimpleStorageKey, spoiled);
        Restart();

        Program.Proxy.Interceptor = Faults.Status(500);
        Program.Start();
        RunningGame.OpenClassic();
        Host.Run(3);
        for (var i = 0; i < 6; i++) Assert.True(Player.Move());

        // A value that cannot be deserialized is logged as an error followed by the exception.
        var unexpected =
            from lines in Logged.Zip(Logged.Skip(1))
            where lines.Second.Type == LogType.Exception && !lines.First.Text.Contains("Failed to deserialize")
            select lines.Second.Text;
        Assert.Empty(unexpected);
    }

    static JToken WithNullValues(JToken value) => value switch
    {
        JObject o => new JObject(o.Properties().Select(static p => new JProperty(p.Name, WithNullValues(p.Value)))),
        JArray list => new JArray(list.Select(WithNullValues)),
        _ => JValue.CreateNull(),
    };
}
