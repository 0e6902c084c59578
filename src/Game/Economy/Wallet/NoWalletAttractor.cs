namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>
/// A target for coins that start to fly before a wallet is shown. Once a wallet is active, follows its coin.
/// </summary>
public sealed class NoWalletAttractor : Component
{
    IReadOnlyList<WalletView> wallets = [];

    protected override void OnFirstFrame() => wallets = Scene.FindAll<WalletView>();

    /// <summary>Keeps its position while no wallet is active.</summary>
    protected override void OnFrame()
    {
        for (var i = wallets.Count - 1; i >= 0; i--)
        {
            var wallet = wallets[i];
            if (!wallet.Alive() || !wallet.Object.ActiveInHierarchy) continue;

            Rectangle.WorldPosition = wallet.coin.Rectangle.WorldCenter;
            return;
        }
    }
}
