namespace Corvantis;

/// <summary>The app's credentials for the attribution service. The values are set per build, not in code.</summary>
public sealed class AttributionConfig : Asset
{
    public string DevKey = "";
    public string AppleAppId = "";
    public bool DebugEnabled;
}
