namespace Zorvane.Scripts.Managers;

/// <summary>Runs in-app updates through the store.</summary>
public interface INativeUpdateService
{
    /// <summary>
    /// Starts an available update. Returns false if none was found. Completes before the store's own screens appear.
    /// </summary>
    Task<bool> ShowNativeUpdate(bool immediate);
}

public sealed class AndroidUpdateService : INativeUpdateService
{
    public async Task<bool> ShowNativeUpdate(bool immediate)
    {
        var kind = immediate ? StoreUpdateKind.Immediate : StoreUpdateKind.Flexible;
        var response = await StoreUpdateHelper.ShowUpdatePopupFlow(kind);
        return response == StoreUpdateHelper.StoreUpdateResponse.NoError;
    }
}

/// <summary>For stores that do not support in-app updates.</summary>
public sealed class DummyUpdateService : INativeUpdateService
{
    public Task<bool> ShowNativeUpdate(bool immediate) => Task.FromResult(false);
}
