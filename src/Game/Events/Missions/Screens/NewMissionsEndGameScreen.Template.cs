using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class NewMissionsEndGameScreen
{
    const float NeededHeight = 1700;

    public static SceneObject Build()
    {
        var page = Page("NewMissionsEndGameScreen").Add(out NewMissionsEndGameScreen screen).Add(out screen.screenView).With(
            Box("Content").Fill().ScaledDownBelow(NeededHeight).With(
                Column(
                    Title("Missions", Huge).Term("Lobby/Tab/Missions"),
                    Column(
                        MissionsLevelView.Build(out var levelUp).Get(out MissionsLevelView level),
                        MissionsListView.Build(hasButtons: true).Get(out screen.screenView.listView)).AsColumn(spacing: 18),
                    Row(
                        QuietButton("Continue").Term("Lobby/Continue").Named("Skip").OnClick(screen, static s => s.OnSkipButtonClicked()),
                        MainButton("Collect all").Term("Missions/CollectAll").Named("CollectAll").Get(out screen.collectAll)
                            .OnClick(screen, static s => s.OnCollectAllButtonClicked()))
                ).AsColumn(spacing: 36).Pin(Align.Center)),
            MissionsScreenView.BuildStars(screen.screenView, level), levelUp);
        level.animationCompleted.Wire(screen, static s => s.OnCollectAnimationComplete());
        return page;
    }
}
