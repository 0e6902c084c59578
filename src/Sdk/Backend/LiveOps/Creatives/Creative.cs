namespace Corvantis.LiveOps;

/// <summary>A popup of the live-ops service that is ready to be shown.</summary>
public sealed class Creative(
    CreativeModel model, LiveOpsFile file, ILayoutInteractivity layoutInteractivity, ILiveOpsProcessDelegate processDelegate,
    ILiveOpsLogger logger)
{
    bool isClosed;

    /// <summary>The player is done with it. It is not shown again.</summary>
    public event Action<Creative>? Closed;

    public CreativeModel Model => model;
    /// <summary>The player has it before him, or will in a moment.</summary>
    public bool IsShown { get; private set; }

    /// <summary>
    /// Makes the popup below the given object, with which it also goes. Null when that fails, which is logged, or when the player is
    /// faster.
    /// </summary>
    public async Task<LiveOpsPopupComponent?> ShowPopupAsync(SceneObject parent)
    {
        LiveOpsPopupComponent? shown = null;
        IsShown = true;
        try
        {
            var template = await file.LoadAsync(model.InternalName);
            if (isClosed) return null;
            shown = template.Instantiate(parent);
            shown.Show(model, layoutInteractivity, processDelegate, logger);
            shown.Closed += Close;
            return shown;
        }
        catch (Exception e)   // the template and its values come from outside
        {
            IsShown = false;
            if (shown.Alive()) shown.Object.Destroy();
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
        file.RemoveUser();
    }
}
