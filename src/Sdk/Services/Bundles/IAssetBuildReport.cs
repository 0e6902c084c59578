namespace Corvantis;

/// <summary>Reports what an object in a bundle contains and whether it is valid.</summary>
public interface IAssetBuildReport
{
    object AssetInfo();
    bool IsValid();
}
