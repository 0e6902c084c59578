/*
 * Builds the end popup around an awards banner whose contents depend on the player's save data.
 * Build stores the banner in awardsHolder, and OnScreenLoaded then fills it from SaveData.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Tells the player that the journey is over, and shows up to ten of the medallions they won.</summary>
public sealed class PopupProgressionEventsEndAwards : PopupProgressionEventsEndBase
{
    public AwardsBanner awardsHolder = null!;
    public Color outlineColor = LeafTint;

    public static SceneObject Build()
    {
        var root = Build<PopupProgressionEventsEndAwards>(
            "End",
            "The journey is over",
            "Everything you’ve won is yours to keep.",
            out var popup);

        var awards = AwardsBanner.Build().Get(out popup.awardsHolder);
        var mapButton = MainButton("Map").Term("Journey/ToMap").OnClick(popup, static p => p.OnClickPlayButton());
        return root.With(awards, AnswerButtons(mapButton));
    }

    protected override string GetDetails() => "endAwards";

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        // Reads outlineColor only now, so a different color has to be set before the screen loads.
        awardsHolder.Init(new(SaveData), outlineColor);
    }
}
