/// <summary>The button for continuing a lost game (a play-on), for coins or by watching an ad.</summary>
public sealed partial class PlayOnButton : BaseBuyButton
{
    public CooldownTimerView cooldownTimerView = null!;
    /// <summary>The icon and text for each type of play-on: a rocket or new figures.</summary>
    public UIState<PlayOnType> playOnButtonState = [];

    IAdManager ads = null!;
    IAnalytics analytics = null!;
    GameControllerVexo game = null!;
    string screenName = "";

    [Inject]
    void Construct(IAdManager ads, IAnalytics analytics)
    {
        this.ads = ads;
        this.analytics = analytics;
    }

    /// <summary>Raised when the purchase is complete and the game can continue.</summary>
    public event Action? PlayOnPurchased;

    PlayOnPowerUp PlayOn => game.GameLogicProvider.PlayOnPowerUp();

    public void Initialize(
        BasePurchaseController purchaseController, GameControllerVexo gameController, string screenName)
    {
        game = gameController;
        this.screenName = screenName;
        playOnButtonState.SetState(PlayOn.Config.PlayOnType);

        // The last use lies in the future if the device clock was set back. The cooldown then starts now.
        var lastUse = GameLevelStatsManager.Instance.PlayOnUsageData.LastUseTime;
        var now = Time.Local;
        var cooldownStart = lastUse < now ? lastUse : now;
        cooldownTimerView.SetTime(cooldownStart.AddSeconds(PlayOn.Config.PurchaseCooldown));

        SetupPurchaseController(purchaseController);
    }

    protected override bool AllowBuyButtonInteractable() => !cooldownTimerView.IsInCountDown();

    public override void OnClickButton()
    {
        analytics.LogPlayOnButtonInteraction(screenName, game.GameIntent);
        base.OnClickButton();
    }

    protected override void OnPurchase(PurchaseResultData result)
    {
        game.PlayOnUseAttempt(result.AfterShop);
        if (!result.PurchaseSuccessful) return;

        var source = result.AfterShop ? ScreenNames.IAPStore : screenName;
        var banks = PlayOn.Config.PlayOnType == PlayOnType.Revive ? PlayOn.Config.FigureBankConfig.BanksAmount : 1;
        game.AddPlayOnUseToGameState(source, screenName, banks);
        ads.SetGameAdAbandonedFlag(false);
        GameLevelStatsManager.Instance.UpdatePlayOnUsageData();

        var state = game.GetState()!;
        PlayOn.Analytics.LogPlayOnPowerUpReceived(state.PendingPlayOnData!.Value.AnalyticsData);
        ZorvaneLogger.Log(
            $"Play-on activated, count of activations: {state.PlayOnCountOfActivations}", ZorvaneLogger.Context.PlayOn);
    }

    protected override void OnAnimationFinished(PurchaseResultData result)
    {
        if (!result.PurchaseSuccessful) return;

        game.CheckStep();
        PlayOnPurchased?.Invoke();
    }
}
