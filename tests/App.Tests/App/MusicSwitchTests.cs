using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class MusicSwitchTests : GameTest
{
    /// <summary>Fetches the server's music setting, and returns whether the music is on afterwards.</summary>
    static bool MusicAfter(bool serversSwitch)
    {
        var sounds = new JObject { ["background_music_on"] = serversSwitch };
        SDK.RemoteConfig.NewValuesFetched(new() { ["sounds"] = sounds });
        return ZorvaneSoundManager.Instance!.MusicEnabled;
    }

    /// <summary>Blocks the server, so that its settings do not replace those of the test.</summary>
    public MusicSwitchTests() => Program.Proxy.Interceptor = Faults.Unreachable;

    [Fact]
    public void The_servers_music_setting_applies_only_when_it_changes()
    {
        Program.Start();
        Assert.True(ZorvaneSoundManager.Instance!.MusicEnabled);
        Assert.False(MusicAfter(serversSwitch: false));

        ZorvaneSoundManager.Instance.MusicEnabled = true;
        Assert.True(MusicAfter(serversSwitch: false));

        Restart();
        Program.Start();
        Assert.True(ZorvaneSoundManager.Instance.MusicEnabled);
        Assert.True(MusicAfter(serversSwitch: false));

        ZorvaneSoundManager.Instance.MusicEnabled = false;
        Assert.True(MusicAfter(serversSwitch: true));
    }
}
