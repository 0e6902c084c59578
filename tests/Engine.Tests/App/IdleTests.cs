/*
 * Creates one kind of pending work at a time and checks how long the host would sleep before its
 * next frame, then checks that game time keeps up with such long sleeps. The limit is static, so
 * Sleeper is never created; it merely exposes the protected member for the host that the tests
 * already run.
 */
using System.Collections;

namespace Zorvane.Engine.Tests;

/// <summary>Tests an idle app, which may sleep longer between frames.</summary>
public sealed class IdleTests : HostTest
{
    /// <summary>Makes the sleep between two frames visible, which only hosts can see.</summary>
    sealed class Sleeper() : OffscreenHost
    {
        public static double MaxSleepSeconds => MaxIdleSeconds;
    }

    sealed class Waiter : Component
    {
        public static IEnumerator WaitFor(object until)
        {
            yield return until;
        }
    }

    /// <summary>
    /// With nothing to do the limit is 0.3 seconds. A routine or timer due in 0.1 seconds leaves it
    /// there, a tween delayed by 0.1 lowers it to 0.1, and a running tween or posted call to 0.
    /// </summary>
    [Theory]
    [InlineData("nothing", 0.3)]
    [InlineData("routine that waits", 0.3)]
    [InlineData("timer", 0.3)]
    [InlineData("tween that waits", 0.1)]
    [InlineData("tween", 0)]
    [InlineData("posted call", 0)]
    public void Tweens_and_posted_calls_shorten_the_sleep_between_frames(string pendingWork, double maxSleep)
    {
        var waiter = SceneObject.Create("Waiter").Add<Waiter>();
        Host.Frame();

        switch (pendingWork)
        {
            case "routine that waits":
                waiter.Run(Waiter.WaitFor(Wait.Seconds(0.1f)));
                break;
            case "timer":
                _ = Time.Delay(100);
                break;
            case "tween that waits":
                Tweens.Scale(waiter.Rectangle, 2, 1).Delay(0.1f);
                break;
            case "tween":
                Tweens.Scale(waiter.Rectangle, 2, 1);
                Host.Frame();
                break;
            case "posted call":
                MainThread.Post(static () => { });
                break;
        }

        Assert.Equal(maxSleep, Sleeper.MaxSleepSeconds, 0.001);
    }

    [Fact]
    public void Game_time_advances_fully_while_the_app_idles()
    {
        Host.Frame();
        var rest = Sleeper.MaxSleepSeconds;
        var before = Time.NowExact;

        // Ten frames of 0.3 seconds must add up to 3 seconds of game time; a cap on the length of
        // a frame would show as a shortfall.
        for (var i = 0; i < 10; i++) Host.Frame(rest);

        Assert.Equal(10 * rest, Time.NowExact - before, 0.001);
    }
}
