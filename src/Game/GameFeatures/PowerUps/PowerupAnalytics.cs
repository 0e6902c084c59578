/*
 * Turns the steps of using or buying one power-up into analytics events. The controller logs a
 * shown event before it activates or buys, and a closed event afterwards. The preview pair shares
 * a stored payload, so the order of the calls matters, whereas the buy popup pair builds its
 * payload each time.
 */
namespace Zorvane.Scripts.Game;

/// <summary>Logs the events for the preview and the purchase of one power-up.</summary>
public sealed class PowerupAnalytics(IAnalytics analytics, PowerupTypeWrapper type)
{
    /// <summary>The payload that the events for showing and closing the preview have in common.</summary>
    Dictionary<string, string?> previewAnalyticsPayload = [];

    static string? GameType => ZorvaneAnalytics.TryGetLoggingGameMode();

    /// <summary>
    /// Only coins and ads have a source name. Any other purchase type throws, so storing bought
    /// charges fails for it.
    /// </summary>
    public static string GetAnalyticsPurchaseSource(PurchaseType type) => type switch
    {
        PurchaseType.Coins => "purchase",
        PurchaseType.Ad => "ad",
        _ => throw new NotImplementedException($"{type}"),
    };

    public static Dictionary<string, string?> GetActivationPayload(PowerUpActivationSource source) =>
        new() { ["activation_type"] = source == PowerUpActivationSource.Click ? "click" : "drag" };

    public void LogPreviewShown()
    {
        // Kept for LogPreviewClosed, so that its payload repeats the game type read here. Before
        // the first preview the payload is empty.
        previewAnalyticsPayload = new()
        {
            ["powerup"] = type.Key,
            ["source"] = ScreenNames.GameScreen,
            ["game_type"] = GameType,
        };
        analytics.LogScreenShown(new()
        {
            ScreenName = ScreenNames.PowerUpPreview,
            GameType = GameType,
            PayloadString = previewAnalyticsPayload,
        });
    }

    public void LogPreviewClosed() => LogClose(ScreenNames.PowerUpPreview, previewAnalyticsPayload);

    public void LogBuyPopupShown() => analytics.LogScreenShown(new()
    {
        ScreenName = ScreenNames.PowerUpPurchase,
        ArgumentType = "powerup",
        ArgumentValue = type.Key,
        GameType = GameType,
        PayloadString = new Dictionary<string, string?> { ["source"] = ScreenNames.GameScreen },
    });

    public void LogBuyPopupClosed() =>
        LogClose(ScreenNames.PowerUpPurchase, new() { ["powerup"] = type.Key, ["source"] = ScreenNames.GameScreen });

    void LogClose(string screen, Dictionary<string, string?> payload)
    {
        // A dictionary of strings can't be passed as one of objects, so the entries are copied
        // with their values cast.
        var objects = payload.ToDictionary(static entry => entry.Key, static entry => (object?)entry.Value);
        analytics.LogScreenInteraction("close", screen, GameType, objects);
    }
}
