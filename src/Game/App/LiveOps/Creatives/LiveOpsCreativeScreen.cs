using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

public sealed record LiveOpsCreativeScreenIntent(Creative Creative);

/// <summary>Holds the popup of a creative over what lies below, until either of them is closed.</summary>
public sealed class LiveOpsCreativeScreen : UIScreen<LiveOpsCreativeScreenIntent>
{
    /// <summary>Keeps the coins free in the lowest window.</summary>
    const int BelowCoins = 24;

    public SceneObject? contentTransform;

    IWalletDisplayer wallet = null!;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    public static SceneObject Build()
    {
        var root = Look.Shaded(nameof(LiveOpsCreativeScreen)).Add(out LiveOpsCreativeScreen screen).With(
            Look.Column().Named("Panel").Pin(Align.Center, 0, -BelowCoins).Get(out screen.contentTransform));
        screen.Transparent = true;
        return root;
    }

    public override async Task LoadScreenAsync()
    {
        var creative = Intent!.Creative;
        creative.Closed += CloseWithCreative;
        if (await creative.ShowPopupAsync(contentTransform!) is null)
        {
            if (this.Alive()) Close();
        }
        else if (creative.Model.StoreProductIds is { Count: > 0 }) wallet.ShowWallet(this);
    }

    /// <summary>Closes the creative with the screen, whichever way the player leaves it.</summary>
    public override void OnClose()
    {
        wallet.HideWallet(this);
        Intent!.Creative.Closed -= CloseWithCreative;
        Intent.Creative.Close();
    }

    void CloseWithCreative(Creative creative) => Close();
}
