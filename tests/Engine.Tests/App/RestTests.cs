/*
 * Creates one kind of pending work per case and checks how long the host could rest before its
 * next frame. Sleeper is never created and only exposes the static, protected value of the host.
 */
using System.Collections;

namespace Zorvane.Engine.Tests;

/// <summary>How long a program at rest may sleep.</summary>
public sealed class RestTests : HostTest
{
    sealed class Sleeper() : OffscreenHost
    {
        public static double Longest => Rest;
    }

    sealed class Waiter : Component
    {
        public static IEnumerator Wait(object until)
        {
            yield return until;
        }
    }

    /// <summary>
    /// The limit of 0.3 seconds applies if nothing is due sooner. Work due in 0.2 seconds, in game
    /// time or real time, lowers it to 0.2; a running tween or a posted call allows no sleep.
    /// </summary>
    [Theory]
    [InlineData("nothing", 0.3)]
    [InlineData("routine", 0.2)]
    [InlineData("routine in real time", 0.2)]
    [InlineData("timer", 0.2)]
    [InlineData("tween that waits", 0.2)]
    [InlineData("tween", 0)]
    [InlineData("posted", 0)]
    public void Sleep_ends_when_something_is_due(string what, double expected)
    {
        var waiter = SceneObject.Create("Waiter").Add<Waiter>();
        Host.Frame();
        switch (what)
        {
            case "routine": waiter.Run(Waiter.Wait(Wait.Seconds(0.2f))); break;
            case "routine in real time": waiter.Run(Waiter.Wait(Wait.RealSeconds(0.2f))); break;
            case "timer": _ = Time.Delay(200); break;
            case "tween that waits": Tweens.Scale(waiter.Rectangle, 2, 1).Delay(0.2f); break;
            case "tween":
                Tweens.Scale(waiter.Rectangle, 2, 1);
                Host.Frame();
                break;
            case "posted": MainThread.Post(static () => { }); break;
        }
        Assert.Equal(expected, Sleeper.Longest, 0.001);
    }
}
