/*
 * Shows a popup with an animated progress bar and a short text about the daily missions. Build
 * creates the whole content, which does not depend on the intent. The tutorial is marked as seen
 * on loading, and the button leaves through OnBackButton.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed record MissionsOnboardingTutorialCardScreenIntent(string SourceScreen = "");

/// <summary>Explains the daily missions.</summary>
public sealed class MissionsOnboardingTutorialCardScreen : BackwardScreen<MissionsOnboardingTutorialCardScreenIntent>
{
    public static SceneObject Build()
    {
        var root = Popup("MissionsOnboardingTutorialCardScreen").Add(out MissionsOnboardingTutorialCardScreen screen);
        screen.Transparent = true;

        var progressBar = ProgressBarTutorialView.Build().Add(out ClipPlayer player);
        // The call sits at second 1 of a one-second clip, so the bar starts to move one second
        // after it is enabled.
        player.PlayOnEnable = new Clip("Fill", 1).Call<ProgressBarTutorialView>(1, static bar => bar.Animate());

        var picture = Tray("Picture").Size(740, 300).With(progressBar);
        var title = Title("Daily missions").Term("Tutorial/Missions/Title");
        var text = Paragraph("Small goals for every day. Each one raises your level.")
            .Width(700)
            .Term("Tutorial/Missions/Message");
        var button = MainButton("Got it")
            .Named("Continue")
            .Term("Tutorial/Continue")
            .OnClick(screen, static s => s.OnBackButton());
        return root.With(picture, title, text, AnswerButtons(button));
    }

    public override string ScreenName() => ScreenNames.MissionsOnboardingTutorialCard;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };

    /// <summary>
    /// Marking the card here rather than in the button's handler makes it count as seen however the
    /// player closes it.
    /// </summary>
    public override void OnScreenLoading() =>
        ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
}
