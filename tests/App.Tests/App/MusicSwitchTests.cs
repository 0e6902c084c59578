/*
 * Checks how the server's music setting and the player's own switch share one value: the server's
 * setting takes effect when it differs from the one received before, and otherwise the player's
 * choice stays.
 */
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class MusicSwitchTests : GameTest
{
    static bool IsMusicOn
    {
        get => ZorvaneSoundManager.Instance!.MusicEnabled;
        set => ZorvaneSoundManager.Instance!.MusicEnabled = value;
    }

    static void ReceiveServerSetting(bool isMusicOn)
    {
        var sounds = new JObject { ["background_music_on"] = isMusicOn };
        SDK.RemoteConfig.NewValuesFetched(new() { ["sounds"] = sounds });
    }

    /// <summary>Blocks the server, so that its settings do not replace those of the test.</summary>
    public MusicSwitchTests() => Program.Proxy.Interceptor = Faults.Unreachable;

    [Fact]
    public void The_servers_music_setting_applies_only_when_it_changes()
    {
        Program.Start();
        Assert.True(IsMusicOn);
        ReceiveServerSetting(isMusicOn: false);
        Assert.False(IsMusicOn);

        IsMusicOn = true;   // the player's choice
        // The server repeats false, which is no change, so the player's true remains.
        ReceiveServerSetting(isMusicOn: false);
        Assert.True(IsMusicOn);

        Restart();
        Program.Start();
        Assert.True(IsMusicOn);
        // The last value received must outlive the restart. Otherwise this false would look new
        // and turn the music off.
        ReceiveServerSetting(isMusicOn: false);
        Assert.True(IsMusicOn);

        IsMusicOn = false;
        ReceiveServerSetting(isMusicOn: true);
        Assert.True(IsMusicOn);
    }
}
