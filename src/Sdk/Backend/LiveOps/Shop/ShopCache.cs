namespace Corvantis.LiveOps;

/// <summary>Caches the last catalogue in a file.</summary>
public sealed class ShopCache(ILiveOpsLogger logger) : FileDataCache<Shop>("shop.json", logger)
{
    protected override string DescribeLoading(Shop? data) => $"Load shop from cache {data}";
    protected override string DescribeCaching(Shop? data) => $"Cache shop {data}";
}
