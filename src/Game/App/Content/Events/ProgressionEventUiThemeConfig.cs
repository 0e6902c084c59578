namespace Zorvane.Scripts.Configs.BundleObject;

/// <summary>A theme for the lobby widget of a journey. Journey bundles contain one, but nothing displays it.</summary>
public sealed class ProgressionEventUiThemeConfig : Asset, IAssetBuildReport
{
    public SceneObject? WidgetTheme;

    public object AssetInfo() => $"ProgressionEventUiThemeConfig, widget theme: {IsValid()}";
    public bool IsValid() => WidgetTheme is not null;
}
