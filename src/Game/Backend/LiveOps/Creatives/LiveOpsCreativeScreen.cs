using Corvantis.LiveOps;

namespace Zorvane.LiveOps;

public sealed record LiveOpsCreativeScreenIntent(Creative Creative);

/// <summary>Holds the popup of a creative over what lies below, until either of them is closed.</summary>
public sealed class LiveOpsCreativeScreen : UIScreen<LiveOpsCreativeScreenIntent>
{
    public SceneObject? contentTransform;

    public static SceneObject Build()
    {
        var root = Look.Shaded(nameof(LiveOpsCreativeScreen)).Add(out LiveOpsCreativeScreen screen).With(
            Look.Column().Named("Panel").Get(out screen.contentTransform));
        screen.Transparent = true;
        return root;
    }

    public override async Task LoadScreenAsync()
    {
        var creative = Intent!.Creative;
        creative.Closed += CloseWithCreative;
        if (await creative.ShowPopupAsync(contentTransform!) is null && this.Alive()) Close();
    }

    /// <summary>However the player leaves, the creative has been seen.</summary>
    public override void OnClose()
    {
        Intent!.Creative.Closed -= CloseWithCreative;
        Intent.Creative.Close();
    }

    void CloseWithCreative(Creative creative) => Close();
}
