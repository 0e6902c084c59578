using System.Collections;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows how far the bundles of the journey are that waits to run.</summary>
public sealed class ProgressionEventsDownloadView : Component
{
    const float SecondsBetweenTries = 5;

    public DownloadProgressView downloadProgressView = null!;

    Action? assetsLoadedCallback;

    /// <summary>Kept here because it is still needed when the services are already gone, at the end of the program.</summary>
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

    /// <summary>Downloads the bundles of the event next, since the player is waiting for them.</summary>
    public void ProgressionEventDataChanged()
    {
        var ids = journey!.PendingEventAssets();
        if (ids.Count > 0) SDK.AssetBundles.CancelDownloadAllAssetBundlesDelay();
        downloadProgressView.Initialize(ids, assetsLoadedCallback);
    }

    protected override void OnEnabled()
    {
        journey!.PendingEventChanged += ProgressionEventDataChanged;
        Run(TryAgain());
    }

    protected override void OnDisabled() => journey!.PendingEventChanged -= ProgressionEventDataChanged;

    /// <summary>Whoever waits for bundles that did not come has them as soon as the connection is back.</summary>
    IEnumerator TryAgain()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenTries);
            if (Device.Network == Network.None) continue;
            foreach (var id in journey!.PendingEventAssets().Where(SDK.AssetBundles.IsBundleFailed))
                TaskExtensions.RunTask(() => SDK.AssetBundles.DownloadBundle(id));
        }
    }
}
