/*
 * Ignores requests to show, hide or change the wallet, and returns completed tasks so that callers
 * who await them continue at once.
 */
namespace Zorvane.Scripts.LevelEditor;

/// <summary>Shows no wallet, because test games have no coins.</summary>
public sealed class StubWalletDisplayer : IWalletDisplayer
{
    /// <summary>
    /// Null despite the non-nullable type, so a caller must not rely on a target here.
    /// </summary>
    public SceneObject FlyTarget => null!;
    public void EnableWallet() { }
    public void ShowWallet(object caller) { }
    public void HideWallet(object caller) { }
    public Task ShowWalletAsync(object caller) => Task.CompletedTask;
    public Task HideWalletAsync(object caller) => Task.CompletedTask;
    public void ChangePlusIconVisibility(bool enable) { }
    public Task SetPriceDisplayed(
        int amount, PlayOnPriceNotificationDisplayer.ViewType viewType, bool animate, bool incremental) =>
        Task.CompletedTask;
    public void CollectCoinsAnimation() { }
}
