/// <summary>Creates the purchase controllers for play-ons and power-ups.</summary>
public sealed class PurchaseControllerProvider(
    GameIntent gameIntent, EconomyManager economy, ZorvaneShopManager shopManager, IPowerupManager powerupManager, IAdManager ads)
{
    public IGameLogicComponentsProvider Logic => gameIntent.Info!.GameLogicComponentsProvider;
    public bool IsTutorial => gameIntent.Tutorial;

    public BasePurchaseController GetPlayOnPurchaseController(string screenName, GameStateVexo gameState) => GetPurchaseController(
        screenName, Logic.PlayOnPowerUp().GetPurchaseControllerData(gameState.PlayOnCountOfActivations),
        ZorvaneAdPlacements.ItemTransactionPayloadPlayOn,
        new TransactionAnalyticsBuilder().WithScreenName(screenName).WithSource(screenName).WithSubType("play_on"));

    /// <param name="purchasesSoFar">
    /// How often the power-up has been bought in this game, which determines the price in coins.
    /// </param>
    public BasePurchaseController GetPowerupPurchaseController(
        string screenName, RewardType powerupType, int purchasesSoFar, string source) => GetPurchaseController(
        screenName, powerupManager.GetPurchaseControllerData(powerupType, purchasesSoFar),
        ZorvaneAdPlacements.ItemTransactionPayloadPowerup, new TransactionAnalyticsBuilder().WithScreenName(screenName).WithSource(source)
            .WithSubType(EconomyInventoryAnalytics.GetNameForAnalytics(powerupType)));

    /// <summary>Returns the mode of the game, as logged in analytics.</summary>
    public string? GetLoggingGameMode() => ZorvaneAnalytics.GetLoggingGameMode(Logic.GameMode(), IsTutorial);

    BasePurchaseController GetPurchaseController(
        string screenName, PurchaseControllerData data, string placementPrefix, TransactionAnalyticsBuilder analytics) => data switch
    {
        { PurchaseType: PurchaseType.Coins } =>
            new CoinsPurchaseController(economy, shopManager, data.CoinsPrice, analytics, screenName, GetLoggingGameMode()),
        { PurchaseType: PurchaseType.Ad, AdType: AdType.Interstitial } =>
            new InterstitialAdPurchaseController(ads, $"{placementPrefix}_interstitial"),
        { PurchaseType: PurchaseType.Ad, AdType: AdType.Rewarded } => new RewardedAdPurchaseController(ads, $"{placementPrefix}_rewarded"),
        _ => new NotDefinedPurchaseController(),
    };
}
