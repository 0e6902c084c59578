namespace Corvantis;

/// <summary>Reports what an asset contains and whether it is valid.</summary>
public interface IAssetBuildReport
{
    object AssetInfo();
    bool IsValid();
}
