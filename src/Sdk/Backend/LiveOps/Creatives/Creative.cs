namespace Corvantis.LiveOps;

/// <summary>A popup or icon sent by the live-ops service, downloaded and ready to be shown.</summary>
public sealed class Creative(
    CreativeModel model,
    LiveOpsFile file,
    ILayoutInteractivity layoutInteractivity,
    ILiveOpsProcessDelegate processDelegate,
    ILiveOpsLogger logger)
{
    bool isClosed;

    /// <summary>Raised when the creative is closed. Closed creatives are never shown again.</summary>
    public event Action<Creative>? Closed;

    public CreativeModel Model => model;
    /// <summary>Whether <see cref="ShowPopupAsync"/> has been called and has not failed.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// Instantiates the popup as a child of <paramref name="parent"/>. Returns null if the creative has been closed or
    /// if an error occurs. Errors are logged.
    /// </summary>
    public async Task<LiveOpsPopupComponent?> ShowPopupAsync(SceneObject parent)
    {
        LiveOpsPopupComponent? popup = null;
        IsShown = true;
        try
        {
            var template = await file.LoadAsync(model.InternalName);
            if (isClosed) return null;

            popup = template.Instantiate(parent);
            popup.Show(model, layoutInteractivity, processDelegate, logger);
            popup.Closed += Close;
            return popup;
        }
        catch (Exception e)   // any exception is possible, because the template and its values are downloaded
        {
            IsShown = false;
            if (popup.Alive()) popup.Object.Destroy();
            logger.LogError($"[QRVLiveOps] Failed to instantiate popup \"{model.InternalName}\"");
            Log.Exception(e);
            return null;
        }
    }

    public void Close()
    {
        if (isClosed) return;

        isClosed = true;
        Closed.SafeInvoke(this);
        file.RemoveReference();
    }
}
