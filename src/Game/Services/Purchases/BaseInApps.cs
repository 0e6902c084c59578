namespace Corvantis.Purchases;

/// <summary>The SDK's purchases.</summary>
public abstract class BaseInApps
{
    public virtual int RequiredApiLevel => 4;
    public abstract void Init();
}
