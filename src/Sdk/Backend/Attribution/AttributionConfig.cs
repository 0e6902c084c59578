namespace Corvantis;

/// <summary>The app's credentials for the attribution service; empty by default.</summary>
public sealed class AttributionConfig : Asset
{
    public string DevKey = "";
    public string AppleAppId = "";
    public bool DebugEnabled;
}
