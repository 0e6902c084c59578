namespace Corvantis.Purchases;

/// <summary>The SDK's purchases.</summary>
public abstract class BaseInApps
{
    public virtual int RequiredApiLevel => 4;
    public abstract void Init();

    /// <summary>Null while the store is not there or does not know the product.</summary>
    public virtual StoreMetadata? GetProductMetadata(Product product) => null;
}
