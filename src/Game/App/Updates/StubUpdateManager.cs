namespace Zorvane.Scripts.Managers;

/// <summary>For programs that are no build of the game and have no newer version of it.</summary>
public sealed class StubUpdateManager : IUpdateManager
{
    public void ShowUpdateFlow(bool immediate) { }
    public Task<bool> TryShowNativeUpdate(bool immediate) => Task.FromResult(false);
    public IJob CreateShowNativeUpdatePopupJob() => SimpleJob.Nothing;
}
