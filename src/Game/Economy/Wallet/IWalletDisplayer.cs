namespace Zorvane.Scripts.Game;

/// <summary>Controls the wallet, which is displayed above all screens as long as at least one caller needs it.</summary>
public interface IWalletDisplayer
{
    void EnableWallet();
    void ShowWallet(object caller);
    void HideWallet(object caller);
    /// <summary>Completes when the wallet is visible.</summary>
    Task ShowWalletAsync(object caller);
    Task HideWalletAsync(object caller);
    void ChangePlusIconVisibility(bool enable);
    /// <summary>Shows a price next to the balance. Completes when the animation has finished, if there is one.</summary>
    Task SetPriceDisplayed(int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental);
    /// <summary>Called when flying coins have arrived.</summary>
    void CollectCoinsAnimation();
    /// <summary>The target of flying coins.</summary>
    SceneObject FlyTarget { get; }
}
