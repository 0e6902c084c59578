namespace Corvantis.Purchases;

/// <summary>Purchases that the game server verifies.</summary>
public sealed class InApps3 : BaseInApps
{
    public override void Init() { }
}
