namespace Zorvane.Scripts.Screens;

/// <summary>Why the shop opens.</summary>
/// <param name="TargetItemPrice">The coins that the opener wants; the shop closes once the player has them.</param>
/// <param name="GameType">The game on the screen, as analytics name it.</param>
public sealed record ShopScreenIntent(
    IShopScreenIAPService IAPService, string SourceScreenName, int? TargetItemPrice = null, string? GameType = null);
