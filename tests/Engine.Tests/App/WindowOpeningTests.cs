/*
 * Checks that a scene can load while the window opens, with the role of main thread lent to the
 * loading thread and returned to the caller afterwards, whether opening succeeds or throws.
 */
namespace Zorvane.Engine.Tests;

public sealed class WindowOpeningTests : HostTest
{
    abstract class WindowedHost() : AppHost(TimeProvider.System)
    {
        public static T Open<T>(Func<T> window, Action load) => OpenWhileLoading(window, load);
    }

    [Fact]
    public void The_scene_loads_on_a_temporary_main_thread_while_the_window_opens()
    {
        using var loaded = new ManualResetEventSlim();

        var isMain = WindowedHost.Open(OpenWindow, LoadScene);

        Assert.False(isMain);
        Assert.True(MainThread.IsCurrent);
        Assert.Contains(Scene.Root.Children, static o => o.Name == "Scene");

        bool OpenWindow()
        {
            // Waits for LoadScene to finish, which would time out after 30 seconds if loading
            // began only once the window is open.
            Assert.True(loaded.Wait(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
            return MainThread.IsCurrent;
        }

        void LoadScene()
        {
            Assert.True(MainThread.IsCurrent);
            Scene.Load(new SceneObject("Scene"));
            loaded.Set();
        }
    }

    [Fact]
    public void The_original_main_thread_is_restored_when_the_window_fails_to_open()
    {
        Assert.Throws<NotSupportedException>(
            () => WindowedHost.Open<int>(static () => throw new NotSupportedException(), static () => { }));
        // The caller must have the role back although the exception passed through
        // OpenWhileLoading.
        Assert.True(MainThread.IsCurrent);
    }
}
