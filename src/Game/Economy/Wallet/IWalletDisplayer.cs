namespace Zorvane.Scripts.Game;

/// <summary>
/// Controls the wallet, which is displayed above the game's screens as long as at least one caller needs it.
/// </summary>
public interface IWalletDisplayer
{
    void EnableWallet();
    void ShowWallet(object caller);
    void HideWallet(object caller);
    /// <summary>Shows the wallet and waits for it to appear, unless it is already being shown.</summary>
    Task ShowWalletAsync(object caller);
    Task HideWalletAsync(object caller);
    void ChangePlusIconVisibility(bool enable);
    /// <summary>
    /// Sets the price or gain that the wallet shows during an animation, and waits for the animation if there is one.
    /// </summary>
    /// <param name="animate">Whether to play the animation for a price.</param>
    /// <param name="incremental">
    /// Whether to play the animation for a gain. If so, <paramref name="animate"/> is ignored.
    /// </param>
    Task SetPriceDisplayed(
        int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental);
    /// <summary>Plays the animation for coins that have arrived at the wallet.</summary>
    void CollectCoinsAnimation();
    /// <summary>The target of flying coins.</summary>
    SceneObject FlyTarget { get; }
}
