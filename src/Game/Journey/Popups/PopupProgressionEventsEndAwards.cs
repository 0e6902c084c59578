using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Tells the player that the journey is over, and shows up to ten of the medallions they won.</summary>
public sealed class PopupProgressionEventsEndAwards : PopupProgressionEventsEndBase
{
    public AwardsBanner awardsHolder = null!;
    public Color outlineColor = LeafTint;

    public static SceneObject Build()
    {
        return Build<PopupProgressionEventsEndAwards>(
            "End", "The journey is over", "Everything you’ve won is yours to keep.", out var popup).With(
            AwardsBanner.Build().Get(out popup.awardsHolder),
            AnswerButtons(MainButton("Map").Term("Journey/ToMap").OnClick(popup, static p => p.OnClickPlayButton())));
    }

    protected override string GetDetails() => "endAwards";

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        awardsHolder.Init(new(SaveData), outlineColor);
    }
}
