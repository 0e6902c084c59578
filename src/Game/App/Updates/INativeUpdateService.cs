namespace Zorvane.Scripts.Managers;

/// <summary>Updates the game through the store while it is running.</summary>
public interface INativeUpdateService
{
    /// <summary>Returns whether there is an update. The store's own screens appear after that.</summary>
    Task<bool> ShowNativeUpdate(bool immediate);
}

public sealed class AndroidUpdateService : INativeUpdateService
{
    public async Task<bool> ShowNativeUpdate(bool immediate) =>
        await StoreUpdateHelper.ShowUpdatePopupFlow(immediate ? StoreUpdateKind.Immediate : StoreUpdateKind.Flexible)
            == StoreUpdateHelper.StoreUpdateResponse.NoError;
}

/// <summary>For stores that do not support in-app updates.</summary>
public sealed class DummyUpdateService : INativeUpdateService
{
    public Task<bool> ShowNativeUpdate(bool immediate) => Task.FromResult(false);
}
