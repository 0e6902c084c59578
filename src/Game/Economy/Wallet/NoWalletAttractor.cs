namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>A target for coins that start to fly before a wallet is shown. Follows the wallet that is currently visible.</summary>
public sealed class NoWalletAttractor : Component
{
    IReadOnlyList<WalletView> wallets = [];

    protected override void OnFirstFrame() => wallets = Scene.FindAll<WalletView>();

    /// <summary>Keeps its position while no wallet is visible.</summary>
    protected override void OnFrame()
    {
        for (var i = wallets.Count - 1; i >= 0; i--)
        {
            if (!wallets[i].Alive() || !wallets[i].Object.ActiveInHierarchy) continue;
            Rectangle.WorldPosition = wallets[i].coin.Rectangle.WorldCenter;
            return;
        }
    }
}
