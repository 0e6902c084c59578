namespace Zorvane.Scripts.Helpers.Utils;

/// <summary>Follows whichever wallet is on the screen, as a target for coins that set out before one is shown.</summary>
public sealed class NoWalletAttractor : Component
{
    IReadOnlyList<WalletView> wallets = [];

    protected override void OnFirstFrame() => wallets = Scene.FindAll<WalletView>();

    /// <summary>Without a wallet it stays where it is.</summary>
    protected override void OnFrame()
    {
        for (var i = wallets.Count - 1; i >= 0; i--)
        {
            if (!wallets[i].Alive() || !wallets[i].Object.ActiveInHierarchy) continue;
            Rectangle.WorldPosition = wallets[i].coin.Rectangle.WorldMiddle;
            return;
        }
    }
}
