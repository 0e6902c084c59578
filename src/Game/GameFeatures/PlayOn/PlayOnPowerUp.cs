namespace Zorvane.Scripts.Game;

/// <summary>Decides whether a lost game can be continued (a play-on), and at what price.</summary>
public sealed class PlayOnPowerUp(bool available, PlayOnConfig config)
{
    /// <summary>The number of purchase attempts in the config that means there is no limit.</summary>
    const int UnlimitedAttempts = 9999;

    /// <summary>Uses the remote config. If it has no play-on config, play-ons are not offered.</summary>
    public PlayOnPowerUp(bool available) : this(available, ZorvaneConfig.PlayOnConfig ?? new()) { }

    public PlayOnConfig Config => config;
    public PlayOnPowerUpAnalytics Analytics { get; } = new();
    public PurchaseType PurchaseType => config.PurchaseType();
    public AdType GetAdType() => config.AdType();

    public bool IsAvailable(int activationsCount, int levelNumberOfAttempts)
    {
        if (!IsComplete()) return false;

        var isOffered = DebugOptions.ForceEnablePlayOn || IsOffered(activationsCount, levelNumberOfAttempts);
        return isOffered && IsImplemented();
    }

    public int GetPrice(int activationsCount)
    {
        var index = Math.Clamp(activationsCount, 0, config.RocketCoinsCost.Length - 1);
        var price = config.RocketCoinsCost[index];

        var prices = string.Join(",", config.RocketCoinsCost);
        ZorvaneLogger.Log(
            $"Price in list is used, price: {price}, index: {index}, prices: {{ {prices} }}",
            ZorvaneLogger.Context.PlayOn);
        return price;
    }

    /// <param name="activationsCount">The number of play-ons already used in the game.</param>
    public PurchaseControllerData GetPurchaseControllerData(int activationsCount)
    {
        var adType = PurchaseType == PurchaseType.Ad ? GetAdType() : AdType.NotDefined;
        var price = PurchaseType == PurchaseType.Coins ? GetPrice(activationsCount) : 0;
        return new(PurchaseType, adType, price);
    }

    public PlayOnData CreatePlayOnData(
        BoardBounds boardBounds, GameIntent gameIntent, string screenName, string source, bool madePurchaseInShop)
    {
        var game = gameIntent.Info!;
        var gameMode = game.GameLogicComponentsProvider.GameMode();
        return new()
        {
            Target = new(boardBounds.Size.X / 2, boardBounds.Size.Y / 2),
            LayoutType = config.RocketLayout.Type,
            AnalyticsData = new()
            {
                Source = source,
                ScreenName = screenName,
                GameType = ZorvaneAnalytics.GetLoggingGameMode(gameMode, isTutorial: false),
                ItemType = config.RocketLayout.Type.ToLowerInvariant(),
                MadePurchaseInShop = madePurchaseInShop,
                EventId = game.LevelInfo?.Id,
                LevelNumber = game.LevelInfo?.Number,
            },
        };
    }

    /// <summary>
    /// Whether the config has everything that a play-on needs. An incomplete config would cause errors on the result
    /// screen or, worse, after the player has paid.
    /// </summary>
    bool IsComplete()
    {
        if (config is not { RocketLayout.Type: { } layout, Level: not null, FigureBankConfig: not null }) return false;

        var needsLayout = config.PlayOnType == PlayOnType.Rocket;
        if (needsLayout && !LayoutConfigProvider.Has(layout, LayoutConfigType.PlayOn)) return false;

        return PurchaseType switch
        {
            PurchaseType.Coins => config.RocketCoinsCost is { Length: > 0 },
            PurchaseType.Ad => true,
            _ => false,
        };
    }

    bool IsOffered(int activationsCount, int levelNumberOfAttempts)
    {
        if (!available || !config.Available) return false;
        if (levelNumberOfAttempts < config.Level.SurfaceFromAttempt) return false;

        var maxActivations = config.Level.PurchaseAttempts;
        if (maxActivations != UnlimitedAttempts && activationsCount >= maxActivations) return false;

        return PurchaseType != PurchaseType.Coins || EconomyInitializeHelper.EconomyAvailable();
    }

    bool IsImplemented()
    {
        if (config.Type is "rocket" or "figure_bank") return true;

        ZorvaneLogger.LogError($"PlayOn type {config.Type} is not implemented", ZorvaneLogger.Context.PlayOn);
        return false;
    }
}
