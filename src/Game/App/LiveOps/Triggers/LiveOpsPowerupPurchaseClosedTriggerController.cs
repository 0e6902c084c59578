/*
 * Sends a trigger with the game mode, loss streaks and coin balance as they stand when the popup
 * closes. One flag links the three calls: loading the popup clears it, a buy click sets it and
 * closing reads it. Each visit must therefore begin with PowerupPurchaseScreenLoaded, or a click
 * from an earlier visit would still suppress the trigger.
 */
namespace Zorvane.LiveOps;

/// <summary>
/// Notifies the live-ops service when the power-up purchase popup closes, unless the player has pressed "buy".
/// </summary>
public interface ILiveOpsPowerupPurchaseClosedTriggerController
{
    void PowerupPurchaseScreenLoaded();
    void PowerupPurchaseScreenClosed();
    void BuyButtonClicked();
}

public sealed class LiveOpsPowerupPurchaseClosedTriggerController(
    ILiveOps liveOps,
    ICoinsAmountProvider coins,
    ISavedValue<ConsecutiveLossesHistory> losses,
    GameControllerWrapper game)
    : ILiveOpsPowerupPurchaseClosedTriggerController
{
    bool buyButtonClicked;

    public void PowerupPurchaseScreenLoaded() => buyButtonClicked = false;
    public void BuyButtonClicked() => buyButtonClicked = true;

    public void PowerupPurchaseScreenClosed()
    {
        if (buyButtonClicked) return;

        var lost = losses.Value!;
        liveOps.Trigger("powerup_purchase_closed", new()
        {
            ["game_type"] = GetGameType(),
            ["dc_consec_loss"] = lost.DcLoseCount,
            ["journey_consec_losses"] = lost.JourneyLoseCount,
            ["journey_level"] = lost.JourneyLevel,
            ["currency_balance"] = coins.Value,
        });
    }

    /// <summary>
    /// Without a game instance the switch input is null, which falls to the last arm and gives 0,
    /// as does a mode not listed here.
    /// </summary>
    int GetGameType() => game.Instance?.CurrentGameMode switch
    {
        GameLogic.GameMode.Classic => 1,
        GameLogic.GameMode.DailyChallenge => 2,
        GameLogic.GameMode.Journey => 3,
        _ => 0,
    };
}
