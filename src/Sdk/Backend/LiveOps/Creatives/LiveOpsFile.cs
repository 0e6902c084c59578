namespace Corvantis.LiveOps;

/// <summary>
/// A downloaded bundle that several creatives can share. It is loaded when the first of them is shown, and unloaded
/// once all of them are closed.
/// </summary>
public sealed class LiveOpsFile(string url, BundleRequest request, Action<LiveOpsFile> remove)
{
    int referenceCount;
    Bundle? bundle;

    public string Url => url;
    public bool Loaded => bundle is not null;

    public void AddReference() => referenceCount++;

    /// <summary>Returns the template of the popup with this name.</summary>
    public async Task<LiveOpsPopupComponent> LoadAsync(string popupName)
    {
        bundle ??= request.Take();
        return await bundle.LoadAsync<LiveOpsPopupComponent>(popupName)
            ?? throw new InvalidDataException($"The bundle '{bundle.Name}' has no popup '{popupName}'");
    }

    public void RemoveReference()
    {
        referenceCount--;
        if (referenceCount > 0) return;

        remove(this);
        bundle?.Unload(withAssets: true);
        bundle = null;
        request.Dispose();
    }
}
