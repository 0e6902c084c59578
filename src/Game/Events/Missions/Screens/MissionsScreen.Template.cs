/*
 * Builds the object tree of the missions tab and hands its parts to the components that drive
 * them. The screen and its view are attached to the page first, because later steps store the
 * timer, its row and the list in that view and wire the help button to that screen. No collect-all
 * button is assigned here, so rewards on this tab are collected card by card.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MissionsScreen
{
    /// <summary>The height of the list, which is between the player's level and the lobby tab bar.</summary>
    const float ListHeight = 1110;

    public static SceneObject Build(bool hasBackButton)
    {
        var page = RootPage("MissionsScreen").Add(out MissionsScreen screen).Add(out MissionsScreenView view);
        screen.screenView = view;

        var nextMissions = Note("New ones in").Term("Missions/Next");
        var timer = TimerView.Build(Small).Get(out view.timerView);
        var timerRow = Row(nextMissions, timer).AsRow(spacing: 12).Pin(Align.Center, 0, 560).Get(out view.timerRow);

        // The level view must exist before BuildStars runs, which takes the target of the flying
        // stars from its level-up animation.
        var levelCard = MissionsLevelView.Build(out var levelUp).Pin(Align.Center, 0, 446)
            .Get(out MissionsLevelView level);

        var emptyNote = Paragraph("New missions are on their way.").Term("Missions/None").Width(984).Hidden();
        var missions = MissionsListView.Build(hasButtons: true).Get(out view.listView);
        view.listView.emptyNote = emptyNote;
        var list = Scroll("List").Size(1080, ListHeight).Pin(Align.Center, 0, -195).AsColumn(spacing: 18, around: 12)
            .With(emptyNote, missions);

        var helpButton = RoundButton(Icons.Help).Pin(Align.TopLeft, Edge + 120, 60)
            .OnClick(screen, static s => s.OnClickTutorialButton());

        var title = Title("Missions", Huge).Term("Lobby/Tab/Missions");
        var content = LobbyContent.Build(title).With(timerRow, levelCard, list);
        screen.AddTabContent(content, hasBackButton, helpButton);

        // These are in front of everything else.
        MissionsScreenView.BuildStars(view, level).SetParent(page);
        levelUp.SetParent(page);
        return page;
    }
}
