/*
 * Loads the program with a fresh temporary folder and runs 60 frames, after which callers drive it
 * through Frames until Dispose removes the folder.
 */
namespace Zorvane.Benchmarks;

/// <summary>The whole program with data of its own, led to the lobby.</summary>
sealed class RunningGame : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("zorvane-benchmark-").FullName;
    readonly CommandHost host = new();

    public RunningGame()
    {
        // The folder is opened before the scene loads, so that loading already works with this
        // empty data.
        Folders.TryOpen(data);
        ZorvaneTutorialManager.OnboardingTutorialCompleted = true;
        StartScene.Load();
        Frames(60);
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) host.Frame();
    }

    public static void OpenClassic() => new ClassicGameUtil(ZorvaneNavigation.Instance!).OpenGame(newGame: true, screenName: "");

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(data, recursive: true);
    }
}
