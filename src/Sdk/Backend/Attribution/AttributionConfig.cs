namespace Corvantis;

/// <summary>How the application names itself to the attribution service. The values belong to a build, not into the code.</summary>
public sealed class AttributionConfig : Asset
{
    public string DevKey = "";
    public string AppleAppId = "";
    public bool DebugEnabled;
}
