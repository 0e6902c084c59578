using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed record MissionsOnboardingTutorialCardScreenIntent(string SourceScreen = "");

/// <summary>Explains the daily missions.</summary>
public sealed class MissionsOnboardingTutorialCardScreen : BackwardScreen<MissionsOnboardingTutorialCardScreenIntent>
{
    public static SceneObject Build()
    {
        var filling = new Clip("Fill", 1).Call<ProgressBarTutorialView>(1, static bar => bar.Animate());
        var root = Popup("MissionsOnboardingTutorialCardScreen").Add(out MissionsOnboardingTutorialCardScreen screen).With(
            Tray("Picture").Size(740, 300).With(ProgressBarTutorialView.Build().Add(out ClipPlayer player)),
            Title("Daily missions").Term("Tutorial/Missions/Title"),
            Paragraph("Small goals for every day. Each one raises your level.").Width(700).Term("Tutorial/Missions/Message"),
            AnswerButtons(MainButton("Got it").Named("Continue").Term("Tutorial/Continue").OnClick(screen, static s => s.OnBackButton())));
        player.Clips = [filling];
        player.PlayOnEnable = true;
        screen.Transparent = true;
        return root;
    }

    public override string ScreenName() => ScreenNames.MissionsOnboardingTutorialCard;
    public override Event ScreenShownEvent() => new() { ScreenName = ScreenName() };
    public override void OnScreenLoading() => ZorvaneTutorialManager.SeeTutorial(ZorvaneTutorialManager.MissionsFtueTutorialCardKey);
}
