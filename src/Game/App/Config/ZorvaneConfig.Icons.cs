public static partial class ZorvaneConfig
{
    /// <summary>
    /// Only exactly "minimalist" selects Minimalist; other values, including "Minimalist", give
    /// Default.
    /// </summary>
    public static IconStyleType GetIconStyle() =>
        SDK.RemoteConfig.GetString("icon_style") == "minimalist" ? IconStyleType.Minimalist : IconStyleType.Default;
}
