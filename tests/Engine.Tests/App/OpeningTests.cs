/*
 * Checks that the scene loads on a thread that acts as the main thread while the window opens, and
 * that the caller is on the main thread again afterwards, even if opening fails.
 */
namespace Zorvane.Engine.Tests;

public sealed class OpeningTests : HostTest
{
    abstract class WindowedHost() : AppHost(TimeProvider.System)
    {
        public static T Open<T>(Func<T> window, Action load) => OpenWhileLoading(window, load);
    }

    [Fact]
    public void The_first_scene_is_loaded_by_a_main_thread_of_its_own_while_the_window_opens()
    {
        using var loaded = new ManualResetEventSlim();
        var isMain = WindowedHost.Open(() =>
        {
            // Blocks the window until loading is done, so the test succeeds only if both run at
            // once; otherwise the wait ends after 30 seconds and fails.
            Assert.True(loaded.Wait(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
            return MainThread.IsCurrent;
        }, () =>
        {
            Assert.True(MainThread.IsCurrent);
            Scene.Load(new SceneObject("Scene"));
            loaded.Set();
        });

        Assert.False(isMain);
        Assert.True(MainThread.IsCurrent);
        Assert.Contains(Scene.Root.Children, static o => o.Name == "Scene");
    }

    [Fact]
    public void A_window_that_cannot_open_leaves_the_main_thread_where_it_was()
    {
        Assert.Throws<NotSupportedException>(() => WindowedHost.Open<int>(static () => throw new NotSupportedException(), static () => { }));
        Assert.True(MainThread.IsCurrent);
    }
}
