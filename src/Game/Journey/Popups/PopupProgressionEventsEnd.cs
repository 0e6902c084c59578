/*
 * Builds the end popup with two alternative button rows and, once the screen has loaded, shows the
 * one that fits whether the player has awards. The choice goes through hasAwards, which is filled
 * by Build for the built-in layout, or by ApplyRole if a part of the popup has the role "awards".
 * Either has to happen before OnScreenLoaded sets the state.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Tells the player that the journey is over, with a button that leads to the medallions they won, if any.
/// </summary>
public sealed class PopupProgressionEventsEnd : PopupProgressionEventsEndBase
{
    public UIStateBool hasAwards = [];

    public static SceneObject Build()
    {
        var root = Build<PopupProgressionEventsEnd>(
            "End",
            "The journey is over",
            "Everything you’ve won is yours to keep.",
            out var popup);

        var quietMapButton = QuietButton("Map").Term("Journey/ToMap").OnClick(popup, static p => p.OnClickPlayButton());
        var awardsButton = MainButton("Awards")
            .Term("Journey/ToAwards")
            .OnClick(popup, static p => p.OnClickToAwardsButton());
        var withAwards = AnswerButtons(quietMapButton, awardsButton);

        var mapButton = MainButton("Map").Term("Journey/ToMap").OnClick(popup, static p => p.OnClickPlayButton());
        var withoutAwards = AnswerButtons(mapButton);

        popup.hasAwards = new() { { Bool.True, withAwards }, { Bool.False, withoutAwards } };
        return root.With(withAwards, withoutAwards);
    }

    protected override void ApplyRole(string role, SceneObject part)
    {
        if (role == "awards")
        {
            part.OnClick(this, static p => p.OnClickToAwardsButton());
            // Replaces the whole mapping, so if several parts have this role, only the last one
            // follows the state. Bool.False has no part, so nothing takes the button's place when
            // there are no awards.
            hasAwards = new() { { Bool.True, part }, { Bool.False } };
        }
        else base.ApplyRole(role, part);
    }

    protected override string GetDetails() => "end";

    public override void OnScreenLoaded()
    {
        base.OnScreenLoaded();
        hasAwards.SetState(Intent!.HasAwards());
    }

    public void OnClickToAwardsButton() =>
        OpenProgressionEventScreen(ProgressionEventMapIntent.ScreenTabs.Awards, isEventFinished: true);
}
