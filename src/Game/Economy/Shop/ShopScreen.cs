namespace Zorvane.Scripts.Screens;

/// <summary>Sells packs of coins.</summary>
public sealed partial class ShopScreen : BackwardScreen<ShopScreenIntent>
{
    public override string ScreenName() => "IAP_Store";
}
