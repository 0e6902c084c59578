using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the download progress of the bundles a screen is waiting for, or a message that there is no connection.
/// </summary>
public sealed class DownloadProgressView : Component
{
    /// <param name="DownloadProgress">The progress from 0 to 1.</param>
    public readonly record struct ViewState(
        AssetsDownloadState DownloadState,
        float DownloadProgress,
        bool InternetReachable)
    {
        public ViewState(AssetsDownloadState downloadState, float downloadProgress)
            : this(downloadState, downloadProgress, Device.Network != Network.None) { }

        /// <summary>Whether to show the progress bar instead of the message that there is no connection.</summary>
        public bool InternetReachabilityState => DownloadState switch
        {
            AssetsDownloadState.Failed => false,
            AssetsDownloadState.Loaded => true,
            _ => InternetReachable,
        };
    }

    public Slider? progressBar;
    public UIStateBool internetReachabilityState = [];

    IReadOnlyList<string> assetBundleIds = [];
    Action? onAssetsLoaded;
    bool initialized;

    public static SceneObject Build()
    {
        var root = Column().Named("Download").Add(out DownloadProgressView view);

        var progressBar = Progress().Get(out view.progressBar);
        var offlineNote = Note("Waiting for a connection", Normal).Term("Journey/Offline").Hidden();
        view.internetReachabilityState = new() { { Bool.True, progressBar }, { Bool.False, offlineNote } };
        return root.With(progressBar, offlineNote);
    }

    /// <param name="onAssetsLoaded">
    /// Called in every frame in which the view is visible and all bundles are loaded.
    /// </param>
    public void Initialize(IReadOnlyList<string> assetBundleIds, Action? onAssetsLoaded)
    {
        this.assetBundleIds = assetBundleIds;
        this.onAssetsLoaded = onAssetsLoaded;
        initialized = true;
        Enabled = true;
    }

    public ViewState GetState()
    {
        var bundles = (ZorvaneAssetBundleManager)SDK.AssetBundles;
        var state = bundles.GetAssetsDownloadState(assetBundleIds);
        var progress = bundles.GetAssetsLoadingProgress(assetBundleIds);
        return new(state, progress);
    }

    public void SetState(ViewState state)
    {
        internetReachabilityState.SetState(state.InternetReachabilityState);
        if (progressBar.Alive()) progressBar.Value = state.DownloadProgress;
        if (state.DownloadState == AssetsDownloadState.Loaded) onAssetsLoaded?.Invoke();
    }

    protected override void OnCreated() => Enabled = initialized;
    protected override void OnFrame() => SetState(GetState());
}
