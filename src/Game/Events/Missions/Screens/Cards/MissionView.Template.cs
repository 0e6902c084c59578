using static Zorvane.Scripts.Look;

namespace Zorvane.Missions;

public sealed partial class MissionView
{
    public const float Width = 984;
    public const float Height = 150;
    public const float DailyGoalHeight = 226;
    const float ActionWidth = 240;
    const float ActionHeight = 100;
    /// <summary>The distance of a mission's title and progress bar from the left edge.</summary>
    const float BarX = 150;
    /// <summary>The width of a mission's title and progress bar.</summary>
    const float BarWidth = Width - BarX - 48 - ActionWidth;
    static readonly Color oddTint = Hex(0xEDF7EF);

    /// <summary>Builds a card with an icon and a progress bar.</summary>
    /// <param name="hasButtons">
    /// Whether the card has buttons for playing and for collecting the reward, instead of a mark.
    /// </param>
    public static MissionCellView BuildCell(bool hasButtons)
    {
        var mark = hasButtons ? RoundButton(Icons.Play, "Go") : ProgressBarDivider.Build(Icons.Check, 72);
        var active = Row(Reward(), mark);
        var completed = hasButtons ? null : Row(Reward(), TickedMark());
        var card = BuildCard(Height, active, completed, out var view, out var title, out var action);

        var icon = Art(Icons.Star, "Icon").Tinted(Leaf).Size(66, 66).Pin(Align.Center).Get(out view.icon);
        var sign = Tray("Sign").Size(102, 102).Pin(Align.Left, 24).With(icon);
        title.Size(BarWidth, 46).Pin(Align.TopLeft, BarX, 22);
        var bar = ProgressBarAnimation.Build(BarWidth).Pin(Align.BottomLeft, BarX, 24)
            .Add(out SimpleProgressbarView progressbar)
            .Get(out progressbar.progressBarAnimation);
        view.progressbarView = progressbar;
        action.Pin(Align.Right, 24);
        if (hasButtons) action.OnClick(view, static v => v.OnClickGoButton());

        card.With(sign, title, bar, action);
        return card.Get<MissionCellView>()!;
    }

    /// <summary>Builds the daily goal's card, with marks on its progress bar.</summary>
    /// <param name="hasButtons">Whether the card has a button for collecting the reward.</param>
    public static MissionCellView BuildDailyGoal(bool hasButtons)
    {
        var active = Reward();
        var completed = hasButtons ? null : Reward();
        var card = BuildCard(DailyGoalHeight, active, completed, out var view, out var title, out var action);

        title.Size(Width - 90 - ActionWidth, 60).Pin(Align.TopLeft, 42, 40);
        action.Pin(Align.TopRight, 24, 12);
        var bar = DailyGoalsProgressAnimation.Build(Width - 120).Pin(Align.Bottom, -18, 34)
            .Add(out DailyProgressbarView progressbar)
            .Get(out progressbar.dailyGoalsProgressAnimation);
        view.progressbarView = progressbar;

        card.With(title, action, bar);
        return card.Get<MissionCellView>()!;
    }

    /// <param name="active">The element shown while the mission is in progress.</param>
    /// <param name="completed">
    /// The element shown while the reward can be collected, or null for a button that collects it.
    /// </param>
    static SceneObject BuildCard(
        float height,
        SceneObject active,
        SceneObject? completed,
        out MissionView view,
        out SceneObject title,
        out SceneObject action)
    {
        var card = Card("Mission").Size(Width, height)
            .Add(out view)
            .Add(out MissionCellView _)
            .Add(out GroupFadeLayer _)
            .Add(out view.cellCanvasGroup);

        title = Title("", Normal).Named("Words").Fitted().Aligned(Align.Left)
            .Add(out TextParameters _)
            .Add(out view.missionTitleLocalization);

        active.Pin(Align.Right);
        completed ??= MainButton("+0", Star, Normal).Named("Collect").Size(ActionWidth, ActionHeight)
            .OnClick(view, static v => v.OnClickCollectButton());
        completed.Pin(Align.Right);
        var collected = Art(Icons.Check, "Paid").Tinted(Leaf).Size(84, 84).Pin(Align.Right, 12);
        action = Box("Action").Size(ActionWidth, ActionHeight).Get(out view.rewardOrigin)
            .With(active, completed, collected);

        view.xpLabels = [active.GetInChildren<TextLabel>()!, completed.GetInChildren<TextLabel>()!];
        view.taskStates = new()
        {
            { MissionProgressState.Active, active },
            { MissionProgressState.Completed, completed },
            { MissionProgressState.Collected, collected },
        };
        return card;
    }

    static SceneObject Reward() => Row(GoldenStar(48), Title("+0", Normal)).AsRow(spacing: 6).Named("Reward");

    static SceneObject TickedMark()
    {
        var mark = ProgressBarDivider.Build(Icons.Check, 72).Get(out ProgressBarDivider divider);
        divider.SetState(true);
        return mark;
    }
}
