namespace Corvantis;

/// <summary>Stands in for the bundles that the game server names: there are none.</summary>
public class AssetBundleManager
{
    public virtual void Init() { }
}
