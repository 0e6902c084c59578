using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionView
{
    public const float Width = 984, Height = 150, DailyGoalHeight = 226;
    const float ActionWidth = 216, ActionHeight = 100;

    /// <summary>A card with a sign, a bar and a button.</summary>
    /// <param name="canPlay">It also leads to games that bring the mission on.</param>
    public static MissionCellView BuildCell(bool canPlay)
    {
        var card = BuildCard(Height, canPlay, out var view, out var title, out var action);
        card.With(
            Tray("Sign").Size(102, 102).Pin(Align.Left, 24).With(Art(Icons.Star, "Icon").Tinted(Leaf).Size(66, 66).Pin(Align.Center).Get(out view.icon)),
            title.Size(Width - 150 - 48 - ActionWidth, 46).Pin(Align.TopLeft, 150, 22),
            ProgressBarAnimation.Build(Width - 150 - 48 - ActionWidth).Pin(Align.BottomLeft, 150, 24).Add(out SimpleProgressbarView bar)
                .Get(out bar.progressBarAnimation),
            action.Pin(Align.Right, 24));
        view.progressbarView = bar;
        return card.Get<MissionCellView>()!;
    }

    /// <summary>A card with a mark for each mission that the goal of the day takes.</summary>
    public static MissionCellView BuildDailyGoal()
    {
        var card = BuildCard(DailyGoalHeight, canPlay: false, out var view, out var title, out var action);
        card.With(
            title.Size(Width - 78 - ActionWidth, 60).Pin(Align.TopLeft, 30, 38),
            action.Pin(Align.TopRight, 24, 18),
            DailyGoalsProgressAnimation.Build(Width - 120).Pin(Align.Bottom, -18, 40).Add(out DailyProgressbarView way)
                .Get(out way.dailyGoalsProgressAnimation));
        view.progressbarView = way;
        return card.Get<MissionCellView>()!;
    }

    static SceneObject BuildCard(float height, bool canPlay, out MissionView view, out SceneObject title, out SceneObject action)
    {
        var card = Card("Mission").Size(Width, height).Add(out view).Add(out MissionCellView _).Add(out FadesAsOne _).Add(out view.cellCanvasGroup);
        title = Title("", Normal).Named("Words").Fitted().Aligned(Align.Left).Add(out TextParameters _).Add(out view.missionTitleLocalization);
        action = Box("Action").Size(ActionWidth, ActionHeight).With(
            Box("Active").Fill().Get(out SceneObject active).With(
                Reward(out var promised).Pin(canPlay ? Align.Left : Align.Right)),
            MainButton("+0", Star, Normal).Named("Collect").Fill().OnClick(view, static v => v.OnClickCollectButton())
                .Get(out SceneObject collect).Get(out TextLabel offered),
            Box("Done").Fill().Get(out SceneObject done).With(Art(Icons.Check).Tinted(Leaf).Size(84, 84).Pin(Align.Right, 12)));
        if (canPlay) active.With(RoundButton(Icons.Play, "Go").Pin(Align.Right).OnClick(view, static v => v.OnClickGoButton()));
        (view.payingPlace, view.xpLabels) = (collect.Rectangle, [promised, offered]);
        view.taskStates = new()
        {
            { MissionProgressState.Active, active }, { MissionProgressState.Completed, collect }, { MissionProgressState.Collected, done },
        };
        return card;
    }

    static SceneObject Reward(out TextLabel amount) =>
        Row(GoldenStar(48), Title("+0", Normal).Get(out amount)).AsRow(spacing: 6).Named("Reward");
}
