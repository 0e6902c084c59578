namespace Corvantis.Purchases;

/// <summary>Stands in for purchases that the game server verifies: nothing is sold.</summary>
public sealed class InApps3 : BaseInApps
{
    public override void Init() { }
}
