namespace Zorvane.Scripts.LevelEditor;

/// <summary>Starts test games without any preceding steps.</summary>
public sealed class StubGameOpening : IGameOpening
{
    public IEnumerable<IJob> GetJobs(GameScreen screen) => [];
}
