/*
 * Shows the sound settings of the remote config as plain readouts, above a toggle for the debug
 * option that can be changed.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class AudioDebugCategory(IZorvaneNavigation navigation, IRemoteConfig remoteConfig)
    : BaseDebugCategory(navigation)
{
    public override string ScreenName => "Audio";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        .. GetConfigItems(),
        DebugItem.Space(),
        DebugItem.Toggle("Force custom clear sounds on", DebugOptions.AudioCustomClearSoundsEnabled),
    ];

    DebugItem[] GetConfigItems()
    {
        // Read each time the items are built. Without a config one heading takes the place of the
        // three rows, and the toggle below them is still listed.
        var config = remoteConfig.GetObject<SoundsConfig>("sounds");
        if (config is null) return [DebugItem.Heading("Sound config not found")];

        return
        [
            DebugItem.Heading("Config"),
            DebugItem.Readout("Background music", DescribeState(config.BackgroundMusicOn)),
            DebugItem.Readout("Custom clear sounds", DescribeState(config.TilesCustomClearSoundOn)),
        ];
    }

    static string DescribeState(bool isOn) => isOn ? "enabled" : "disabled";
}
