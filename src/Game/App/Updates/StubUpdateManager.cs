namespace Zorvane.Scripts.Managers;

/// <summary>Never offers an update. Used by the level editor.</summary>
public sealed class StubUpdateManager : IUpdateManager
{
    public void ShowUpdateFlow(bool immediate) { }
    public Task<bool> TryShowNativeUpdate(bool immediate) => Task.FromResult(false);
    public IJob CreateShowNativeUpdatePopupJob() => SimpleJob.Nothing;
}
