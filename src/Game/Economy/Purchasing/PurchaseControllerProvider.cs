/// <summary>Creates the purchase controllers for play-ons and power-ups.</summary>
public sealed class PurchaseControllerProvider(
    GameIntent gameIntent,
    EconomyManager economy,
    ZorvaneShopManager shopManager,
    IPowerupManager powerupManager,
    IAdManager ads)
{
    /// <summary>
    /// Throws if the intent has no Info, so controllers can only be requested once that is set.
    /// </summary>
    public IGameLogicComponentsProvider Logic => gameIntent.Info!.GameLogicComponentsProvider;
    public bool IsTutorial => gameIntent.Tutorial;

    public BasePurchaseController GetPlayOnPurchaseController(string screenName, GameStateVexo gameState)
    {
        // The activation count is read once, here. The controller keeps the resulting price, so a
        // later play-on at another price needs a new controller.
        var data = Logic.PlayOnPowerUp().GetPurchaseControllerData(gameState.PlayOnCountOfActivations);
        var analytics = new TransactionAnalyticsBuilder()
            .WithScreenName(screenName)
            .WithSource(screenName)
            .WithSubType("play_on");
        return GetPurchaseController(screenName, data, ZorvaneAdPlacements.ItemTransactionPayloadPlayOn, analytics);
    }

    /// <param name="purchasesSoFar">
    /// How often the power-up has been bought in this game, which determines the price in coins.
    /// </param>
    public BasePurchaseController GetPowerupPurchaseController(
        string screenName, RewardType powerupType, int purchasesSoFar, string source)
    {
        var data = powerupManager.GetPurchaseControllerData(powerupType, purchasesSoFar);
        // Source can differ from the screen here. With screen "A" and source "B", a purchase logs
        // A and B, but after a shop visit it logs the shop as the screen and A as the source, and
        // B is dropped.
        var analytics = new TransactionAnalyticsBuilder()
            .WithScreenName(screenName)
            .WithSource(source)
            .WithSubType(EconomyInventoryAnalytics.GetNameForAnalytics(powerupType));
        return GetPurchaseController(screenName, data, ZorvaneAdPlacements.ItemTransactionPayloadPowerup, analytics);
    }

    /// <summary>Returns the mode of the game, as logged in analytics.</summary>
    public string? GetLoggingGameMode() => ZorvaneAnalytics.GetLoggingGameMode(Logic.GameMode(), IsTutorial);

    /// <summary>
    /// Picks the controller from both types together. Coins ignore the ad type, and only they use
    /// the analytics builder, while only ads use the placement prefix. An ad purchase whose ad type
    /// is NotDefined matches none of the first three arms, so it gets the controller that rejects
    /// purchases, as does a NotDefined purchase type.
    /// </summary>
    BasePurchaseController GetPurchaseController(
        string screenName,
        PurchaseControllerData data,
        string placementPrefix,
        TransactionAnalyticsBuilder analytics) => (data.PurchaseType, data.AdType) switch
    {
        (PurchaseType.Coins, _) => new CoinsPurchaseController(
            economy, shopManager, data.CoinsPrice, analytics, screenName, GetLoggingGameMode()),
        (PurchaseType.Ad, AdType.Interstitial) =>
            new InterstitialAdPurchaseController(ads, ZorvaneAdPlacements.GetInterstitialPlacement(placementPrefix)),
        (PurchaseType.Ad, AdType.Rewarded) =>
            new RewardedAdPurchaseController(ads, ZorvaneAdPlacements.GetRewardedPlacement(placementPrefix)),
        _ => new NotDefinedPurchaseController(),
    };
}
