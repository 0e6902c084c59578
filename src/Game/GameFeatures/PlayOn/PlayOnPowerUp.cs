namespace Zorvane.Scripts.Game;

/// <summary>Decides whether a lost game can be continued (a play-on), and at what price.</summary>
public sealed class PlayOnPowerUp(bool available, PlayOnConfig config)
{
    const int MaxPurchaseAttemptsValue = 9999;

    /// <summary>Uses the remote config. If it has no play-on config, play-ons are not offered.</summary>
    public PlayOnPowerUp(bool available) : this(available, ZorvaneConfig.PlayOnConfig ?? new()) { }

    public PlayOnConfig Config => config;
    public PlayOnPowerUpAnalytics Analytics { get; } = new();
    public PurchaseType PurchaseType => config.PurchaseType();
    public AdType GetAdType() => config.AdType();

    /// <summary>
    /// Whether the config has everything that a play-on needs. An incomplete config would cause errors on the result
    /// screen or, worse, after the player has paid.
    /// </summary>
    bool IsComplete => config is { RocketLayout.Type: { } layout, Level: not null, FigureBankConfig: not null }
        && (config.PlayOnType != PlayOnType.Rocket || LayoutConfigProvider.Has(layout, LayoutConfigType.PlayOn))
        && PurchaseType switch { PurchaseType.Coins => config.RocketCoinsCost is [_, ..], PurchaseType.Ad => true, _ => false };

    public bool IsAvailable(int activationsCount, int levelNumberOfAttempts) =>
        IsComplete && (DebugOptions.ForceEnablePlayOn
            || available && config.Available
            && levelNumberOfAttempts >= config.Level.SurfaceFromAttempt
            && (activationsCount < config.Level.PurchaseAttempts || config.Level.PurchaseAttempts == MaxPurchaseAttemptsValue)
            && (PurchaseType != PurchaseType.Coins || EconomyInitializeHelper.EconomyAvailable()))
        && IsImplemented();

    bool IsImplemented()
    {
        if (config.Type is "rocket" or "figure_bank") return true;
        ZorvaneLogger.LogError($"PlayOn type {config.Type} is not implemented", ZorvaneLogger.Context.PlayOn);
        return false;
    }

    public int GetPrice(int activationsCount)
    {
        var index = Math.Clamp(activationsCount, 0, config.RocketCoinsCost.Length - 1);
        var price = config.RocketCoinsCost[index];
        var prices = string.Join(",", config.RocketCoinsCost);
        ZorvaneLogger.Log($"Price in list is used, price: {price}, index: {index}, prices: {{ {prices} }}", ZorvaneLogger.Context.PlayOn);
        return price;
    }

    /// <param name="activationsCount">The number of play-ons already used in the game.</param>
    public PurchaseControllerData GetPurchaseControllerData(int activationsCount) => new(
        PurchaseType, PurchaseType == PurchaseType.Ad ? GetAdType() : AdType.NotDefined,
        PurchaseType == PurchaseType.Coins ? GetPrice(activationsCount) : 0);

    public PlayOnData CreatePlayOnData(
        BoardBounds boardBounds, GameIntent gameIntent, string screenName, string source, bool madePurchaseInShop) => new()
        {
            Target = new(boardBounds.Size.X / 2, boardBounds.Size.Y / 2),
            LayoutType = config.RocketLayout.Type,
            AnalyticsData = new()
            {
                Source = source,
                ScreenName = screenName,
                GameType = ZorvaneAnalytics.GetLoggingGameMode(gameIntent.Info!.GameLogicComponentsProvider.GameMode(), isTutorial: false),
                ItemType = config.RocketLayout.Type.ToLowerInvariant(),
                MadePurchaseInShop = madePurchaseInShop,
                EventId = gameIntent.Info.LevelInfo?.Id,
                LevelNumber = gameIntent.Info.LevelInfo?.Number,
            },
        };
}
