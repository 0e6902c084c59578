namespace Corvantis;

/// <summary>The app's settings for the attribution service.</summary>
public sealed class AttributionConfig : Asset
{
    public string DevKey = "";
    public string AppleAppId = "";
    public bool DebugEnabled;
}
