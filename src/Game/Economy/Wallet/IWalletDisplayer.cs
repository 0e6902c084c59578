namespace Zorvane.Scripts.Game;

/// <summary>The wallet above all screens. It is there while at least one caller needs it.</summary>
public interface IWalletDisplayer
{
    void EnableWallet();
    void ShowWallet(object caller);
    void HideWallet(object caller);
    /// <summary>Ends when it is there.</summary>
    Task ShowWalletAsync(object caller);
    Task HideWalletAsync(object caller);
    void ChangePlusIconVisibility(bool enable);
    /// <summary>Shows a price beside the balance, and lets it be paid or counted when it is to be animated.</summary>
    Task SetPriceDisplayed(int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental);
    /// <summary>Coins have arrived.</summary>
    void CollectCoinsAnimation();
    /// <summary>Where flying coins go to.</summary>
    SceneObject FlyTarget { get; }
}
