namespace Zorvane.Scripts.DebugTools;

public sealed class AudioDebugCategory(IZorvaneNavigation navigation, IRemoteConfig remoteConfig) : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Audio";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        .. remoteConfig.GetObject<SoundsConfig>("sounds") is { } config
            ?
            [
                DebugItem.Heading("Config"),
                DebugItem.Readout("Background music", DescribeState(config.BackgroundMusicOn)),
                DebugItem.Readout("Custom clear sounds", DescribeState(config.TilesCustomClearSoundOn)),
            ]
            : (DebugItem[])[DebugItem.Heading("Sound config not found")],
        DebugItem.Space(),
        DebugItem.Toggle("Force custom clear sounds on", DebugOptions.AudioCustomClearSoundsEnabled),
    ];

    static string DescribeState(bool isOn) => isOn ? "enabled" : "disabled";
}
