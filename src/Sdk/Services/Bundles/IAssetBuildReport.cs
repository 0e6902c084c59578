namespace Corvantis;

/// <summary>Tells whoever builds a bundle what an object in it holds, and whether it is complete.</summary>
public interface IAssetBuildReport
{
    object AssetInfo();
    bool IsValid();
}
