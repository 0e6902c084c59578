using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

public sealed record LiveOpsCreativeScreenIntent(Creative Creative);

/// <summary>
/// Shows a creative's popup on top of the current screen. Closing either the popup or this screen closes both.
/// </summary>
public sealed class LiveOpsCreativeScreen : UIScreen<LiveOpsCreativeScreenIntent>
{
    /// <summary>How far the popup is shifted down, to leave room for the coin balance.</summary>
    const int PanelOffsetY = 24;

    public SceneObject? contentTransform;

    IWalletDisplayer wallet = null!;

    [Inject]
    void Construct(IWalletDisplayer wallet) => this.wallet = wallet;

    public static SceneObject Build()
    {
        var root = Look.DimmedScreen(nameof(LiveOpsCreativeScreen)).Add(out LiveOpsCreativeScreen screen);
        screen.Transparent = true;

        var panel = Look.Column().Named("Panel").Pin(Align.Center, 0, -PanelOffsetY).Get(out screen.contentTransform);
        return root.With(panel);
    }

    public override async Task LoadScreenAsync()
    {
        var creative = Intent!.Creative;
        creative.Closed += CloseWithCreative;

        var popup = await creative.ShowPopupAsync(contentTransform!);
        if (popup is null)
        {
            if (this.Alive()) Close();
            return;
        }

        if (creative.Model.StoreProductIds is { Count: > 0 }) wallet.ShowWallet(this);
    }

    /// <summary>Closes the creative together with this screen, no matter how the screen was closed.</summary>
    public override void OnClose()
    {
        wallet.HideWallet(this);
        Intent!.Creative.Closed -= CloseWithCreative;
        Intent.Creative.Close();
    }

    void CloseWithCreative(Creative creative) => Close();
}
