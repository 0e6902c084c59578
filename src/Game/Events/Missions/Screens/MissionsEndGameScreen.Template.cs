using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MissionsEndGameScreen
{
    /// <summary>With as many cards as a good game completes.</summary>
    const float NeededHeight = 1500;

    static readonly Clip comes = new Clip("Comes", 0.4f).Scale("", new(0, 0), new(0.25f, 1.08f), new(0.4f, 1, Ease.InOutQuad));

    public static SceneObject Build()
    {
        var page = Page("MissionsEndGameScreen").Add(out MissionsEndGameScreen screen).Add(out ClosePopupOnTapBehaviour _).With(
            Box("Content").Fill().Add(out ShrinkToHeight size).With(
                Column(
                    Box("Words").Size(MissionView.Width, 110).With(
                        Words("Getting closer!", "Progress").Get(out SceneObject progress),
                        Cheers("Mission complete!", "Completion").Get(out SceneObject completion),
                        Cheers("Goal of the day reached!", "DailyGoalReached").Get(out SceneObject goal),
                        Words("Games bring missions on!", "First").Get(out screen.firstTaskProgressed)),
                    MissionsListView.Build(hasButtons: false).Get(out screen.listView),
                    Note("The goal of the day is done. This is extra!", Normal).Term("Missions/End/Extra").Get(out screen.extraLabel)
                ).AsColumn(spacing: 36).Pin(Align.Center, 0, 60)));
        size.neededHeight = NeededHeight;
        screen.endGameStates = new() { { State.Progress, progress }, { State.Completion, completion }, { State.DailyGoalReached, goal } };
        return page;
    }

    /// <summary>Words through whose letters a wave runs.</summary>
    static SceneObject Cheers(string text, string term)
    {
        var words = Words(text, term).Add(out TextCharacterAnimator letters);
        letters.transformData.moveTo = new(0, 24);
        (letters.tweenSettings.delayPerCharacter, letters.tweenSettings.durationPerCharacter) = (0.03f, 0.15f);
        letters.tweenSettings.playOnEnable = true;
        return words;
    }

    static SceneObject Words(string text, string term)
    {
        var words = Title(text).Term($"Missions/End/{term}").Fitted().Aligned(Align.Center).Fill().Hidden().Add(out ClipPlayer player);
        (player.Clips, player.PlayOnEnable) = ([comes], true);
        return words;
    }
}
