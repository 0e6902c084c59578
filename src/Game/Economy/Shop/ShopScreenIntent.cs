namespace Zorvane.Scripts.Screens;

/// <summary>The data for opening the shop.</summary>
/// <param name="TargetItemPrice">
/// The price that the player needs coins for. The shop closes once they have bought enough.
/// </param>
/// <param name="GameType">The mode of the current game, as logged in analytics.</param>
public sealed record ShopScreenIntent(
    IShopScreenIAPService IAPService, string SourceScreenName, int? TargetItemPrice = null, string? GameType = null);
