namespace Corvantis;

/// <summary>Loads and keeps the bundles that the game server names.</summary>
public class AssetBundleManager
{
    public virtual void Init() { }
}
