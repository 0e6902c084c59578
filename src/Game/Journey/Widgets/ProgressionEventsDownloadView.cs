using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows the download progress of the pending journey's bundles.</summary>
public sealed class ProgressionEventsDownloadView : Component
{
    const float RetryIntervalSeconds = 5;

    public DownloadProgressView downloadProgressView = null!;

    Action? assetsLoadedCallback;

    /// <summary>
    /// Cached, because <see cref="Statics.Reset"/> clears the instance before it disables this component.
    /// </summary>
    readonly ProgressionEventManager? journey = SingleInstance<ProgressionEventManager>.Instance;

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

    /// <summary>Shows the download of the pending event's bundles. If it is being delayed, it starts now.</summary>
    public void ProgressionEventDataChanged()
    {
        var ids = journey!.PendingEventAssets();
        if (ids.Count > 0) SDK.AssetBundles.CancelDownloadAllAssetBundlesDelay();
        downloadProgressView.Initialize(ids, assetsLoadedCallback);
    }

    protected override void OnEnabled()
    {
        journey!.PendingEventChanged += ProgressionEventDataChanged;
        Run(RetryFailedDownloads());
    }

    protected override void OnDisabled() => journey!.PendingEventChanged -= ProgressionEventDataChanged;

    /// <summary>Regularly retries failed downloads while the device is online.</summary>
    IEnumerator RetryFailedDownloads()
    {
        while (true)
        {
            yield return Wait.Seconds(RetryIntervalSeconds);
            if (Device.Network == Network.None) continue;

            foreach (var id in journey!.PendingEventAssets().Where(SDK.AssetBundles.IsBundleFailed))
            {
                TaskExtensions.RunTask(() => SDK.AssetBundles.DownloadBundle(id));
            }
        }
    }
}
