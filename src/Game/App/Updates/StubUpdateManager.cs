namespace Zorvane.Scripts.Managers;

/// <summary>Never finds a newer version: for the level editor, which no store updates.</summary>
public sealed class StubUpdateManager : IUpdateManager
{
    public void ShowUpdateFlow(bool immediate) { }
    public Task<bool> TryShowNativeUpdate(bool immediate) => Task.FromResult(false);
    public IJob CreateShowNativeUpdatePopupJob() => SimpleJob.Nothing;
}
