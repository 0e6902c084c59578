/*
 * Builds the screen shown after a game, where rewards can be collected singly or all together. The
 * view gets a list and a collect-all button but no timer, so its setup skips the countdown. Each
 * time the level card reports a completed animation, the screen checks whether any reward is left
 * and otherwise closes after a delay.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class NewMissionsEndGameScreen
{
    const float NeededHeight = 1700;

    public static SceneObject Build()
    {
        // The order matters: the first Add assigns the screen, and the second stores the view in
        // that screen's field.
        var page = Page("NewMissionsEndGameScreen")
            .Add(out NewMissionsEndGameScreen screen)
            .Add(out screen.screenView);

        var title = Title("Missions", Huge).Term("Lobby/Tab/Missions");
        var levelCard = MissionsLevelView.Build(out var levelUp).Get(out MissionsLevelView level);
        level.animationCompleted.Wire(screen, static s => s.OnCollectAnimationComplete());
        var missions = MissionsListView.Build(hasButtons: true).Get(out screen.screenView.listView);
        var cards = Column(levelCard, missions).AsColumn(spacing: 18);

        var skipButton = QuietButton("Continue").Term("Lobby/Continue").Named("Skip")
            .OnClick(screen, static s => s.OnSkipButtonClicked());
        var collectAllButton = MainButton("Collect all").Term("Missions/CollectAll").Named("CollectAll")
            .Get(out screen.screenView.collectAll)
            .OnClick(screen, static s => s.OnCollectAllButtonClicked());
        var buttons = Row(skipButton, collectAllButton);

        var content = Box("Content").Fill().ScaledDownBelow(NeededHeight)
            .With(Column(title, cards, buttons).AsColumn(spacing: 36).Pin(Align.Center));
        var stars = MissionsScreenView.BuildStars(screen.screenView, level);
        return page.With(content, stars, levelUp);
    }
}
