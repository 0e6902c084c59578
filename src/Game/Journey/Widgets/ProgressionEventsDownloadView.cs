namespace Zorvane.Scripts.Screens;

/// <summary>Shows how far the bundles of the journey are that waits to run.</summary>
public sealed class ProgressionEventsDownloadView : Component
{
    public DownloadProgressView downloadProgressView = null!;

    Action? assetsLoadedCallback;

    static ProgressionEventManager Journey => SingleInstance<ProgressionEventManager>.Instance!;

    public static SceneObject Build()
    {
        var view = DownloadProgressView.Build().Add(out ProgressionEventsDownloadView download);
        download.downloadProgressView = view.Get<DownloadProgressView>()!;
        return view;
    }

    public void Initialize(Action assetsLoadedCallback)
    {
        this.assetsLoadedCallback = assetsLoadedCallback;
        ProgressionEventDataChanged();
    }

    /// <summary>Nobody who looks at the view has to wait for the turn of its bundles.</summary>
    public void ProgressionEventDataChanged()
    {
        var ids = Journey.PendingEventAssets();
        if (ids.Count > 0) SDK.AssetBundles.CancelDownloadAllAssetBundlesDelay();
        downloadProgressView.Initialize(ids, assetsLoadedCallback);
    }

    protected override void OnEnabled() => Journey.PendingEventChanged += ProgressionEventDataChanged;
    protected override void OnDisabled() => Journey.PendingEventChanged -= ProgressionEventDataChanged;
}
