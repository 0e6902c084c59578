namespace Zorvane.Engine.Tests;

public sealed class OpeningTests : HostTest
{
    abstract class WindowedHost() : AppHost(TimeProvider.System)
    {
        public static T Open<T>(Func<T> window, Action load) => OpenWhileLoading(window, load);
        public static void Wake() => WakeScene();
    }

    sealed class Sleeper : Component
    {
        public static bool IsAwake;

        protected internal override void OnCreated() => IsAwake = true;
    }

    [Fact]
    public void A_scene_that_is_loaded_beside_the_opening_window_wakes_when_the_window_is_there()
    {
        Sleeper.IsAwake = false;
        using var loaded = new ManualResetEventSlim();
        var isMain = WindowedHost.Open(() =>
        {
            Assert.True(loaded.Wait(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
            return MainThread.IsCurrent;
        }, () =>
        {
            Assert.True(MainThread.IsCurrent);
            var scene = new SceneObject("Scene");
            scene.Add<Sleeper>();
            Scene.Load(scene);
            loaded.Set();
        });

        Assert.False(isMain);
        Assert.True(MainThread.IsCurrent);
        Assert.False(Sleeper.IsAwake);
        WindowedHost.Wake();
        Assert.True(Sleeper.IsAwake);
    }

    [Fact]
    public void A_window_that_cannot_open_leaves_the_main_thread_where_it_was()
    {
        Assert.Throws<NotSupportedException>(() => WindowedHost.Open<int>(static () => throw new NotSupportedException(), static () => { }));
        Assert.True(MainThread.IsCurrent);
    }
}
