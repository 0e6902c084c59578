namespace Zorvane.Scripts.LevelEditor;

/// <summary>A test game begins at once.</summary>
public sealed class StubGameOpening : IGameOpening
{
    public IEnumerable<IJob> GetJobs(GameScreen screen) => [];
}
