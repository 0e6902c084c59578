namespace Corvantis.LiveOps;

/// <summary>The downloaded content of creatives. It is loaded with the first that is shown, and goes with the last.</summary>
public sealed class LiveOpsFile(string url, BundleRequest request, Action<LiveOpsFile> remove)
{
    int users;
    Bundle? bundle;

    public string Url => url;
    public bool Loaded => bundle is not null;

    public void AddUser() => users++;

    /// <summary>The popup of this name, to be copied.</summary>
    public async Task<LiveOpsPopupComponent> LoadAsync(string popupName)
    {
        bundle ??= request.Take();
        return await bundle.LoadAsync<LiveOpsPopupComponent>(popupName)
            ?? throw new InvalidDataException($"The bundle '{bundle.Name}' has no popup '{popupName}'");
    }

    public void RemoveUser()
    {
        if (--users > 0) return;
        remove(this);
        bundle?.Unload(withAssets: true);
        bundle = null;
        request.Dispose();
    }
}
