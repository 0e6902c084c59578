using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MissionsEndGameScreen
{
    /// <summary>With as many cards as a good game completes.</summary>
    const float NeededHeight = 1500;

    static readonly Clip comes = new Clip("Comes", 0.4f).Scale("", new(0, 0), new(0.25f, 1.08f), new(0.4f, 1, Ease.InOutQuad));

    public static SceneObject Build()
    {
        var root = Shaded("MissionsEndGameScreen").Add(out MissionsEndGameScreen screen).Add(out ClosePopupOnTapBehaviour _).With(
            Box("Content").Fill().Add(out ShrinkToHeight size).With(
                Column(
                    Box("Words").Size(MissionView.Width, 150).With(
                        Words("Getting closer!", "Progress").Get(out SceneObject progress),
                        Words("Mission complete!", "Completion").Get(out SceneObject completion),
                        Words("Goal of the day reached!", "DailyGoalReached").Get(out SceneObject goal),
                        Words("Games bring missions on!", "First").Get(out screen.firstTaskProgressed)),
                    MissionsListView.Build(canPlay: false).Get(out screen.listView),
                    Text("The goal of the day is done. This is extra!").Term("Missions/End/Extra").Tinted(Bright).Get(out screen.extraLabel)
                ).Pin(Align.Center, 0, 60)));
        size.neededHeight = NeededHeight;
        screen.endGameStates = new() { { State.Progress, progress }, { State.Completion, completion }, { State.DailyGoalReached, goal } };
        screen.Transparent = true;
        return root;
    }

    static SceneObject Words(string text, string term)
    {
        var words = Card("Plate").AsRow(around: 12).Padded(48, 48, 12, 12).Pin(Align.Center).With(
            Title(text).Term($"Missions/End/{term}")).Hidden().Add(out ClipPlayer player);
        (player.Clips, player.PlayOnEnable) = ([comes], true);
        return words;
    }
}
