namespace Zorvane.Scripts.Managers;

/// <summary>A store that can update the game while it runs.</summary>
public interface INativeUpdateService
{
    /// <summary>True as soon as it is known that there is an update; the store's own screens follow.</summary>
    Task<bool> ShowNativeUpdate(bool immediate);
}

public sealed class AndroidUpdateService : INativeUpdateService
{
    public async Task<bool> ShowNativeUpdate(bool immediate) =>
        await StoreUpdateHelper.ShowUpdatePopupFlow(immediate ? StoreUpdateKind.Immediate : StoreUpdateKind.Flexible)
            == StoreUpdateHelper.StoreUpdateResponse.NoError;
}

/// <summary>For stores that cannot.</summary>
public sealed class DummyUpdateService : INativeUpdateService
{
    public Task<bool> ShowNativeUpdate(bool immediate) => Task.FromResult(false);
}
