using System.Collections;
using System.Numerics;

namespace Zorvane.Missions;

/// <summary>The daily goal's progress bar, with marks for the required missions and for the goal itself.</summary>
public sealed partial class DailyGoalsProgressAnimation : Component
{
    const float ContainerGlowSeconds = 0.75f;
    /// <summary>
    /// How many times the glow fades in or out. It then stays on without animation, so that the app can idle.
    /// </summary>
    const int ContainerGlowLoops = 9;

    /// <summary>All marks. The last one is the goal, which is always visible.</summary>
    public DailyGoalsNodeAnimation[] dailyGoalsNodes = [];
    /// <summary>The bar behind the marks.</summary>
    public Slider slider = null!;
    /// <summary>The glow around the whole bar when the goal is reached.</summary>
    public CanvasGroup containerGlow = null!;
    /// <summary>The delay between two marks, in seconds.</summary>
    public float sequenceAnimationDelay = 0.3f;

    /// <summary>The visible marks, ordered by ID.</summary>
    DailyGoalsNodeAnimation[] activeNodes = [];
    /// <summary>The number of marks that the displayed progress has reached.</summary>
    int reachedMarks;
    bool isContainerGlowing;

    int MissionCount => activeNodes.Length - 1;

    /// <summary>
    /// Sets the number of visible marks, including the goal's. At least one other mark always stays visible.
    /// </summary>
    public void SetNumberOfActiveDailyGoalNodes(int amount)
    {
        var missions = Math.Clamp(amount - 1, 1, dailyGoalsNodes.Length - 1);
        for (var i = 0; i < dailyGoalsNodes.Length - 1; i++) dailyGoalsNodes[i].Object.SetActive(i < missions);
        SortDailyGoalNodes();

        for (var i = 0; i < activeNodes.Length; i++)
        {
            var anchor = new Vector2((i + 1f) / activeNodes.Length, 0.5f);
            activeNodes[i].Rectangle.AnchorMax = anchor;
            activeNodes[i].Rectangle.AnchorMin = anchor;
        }
    }

    void SortDailyGoalNodes()
    {
        foreach (var (id, count) in dailyGoalsNodes.CountBy(static node => node.nodeOrderID))
        {
            if (count > 1) ZorvaneLogger.LogError($"Make sure daily goals node ID: {id} is unique");
        }

        activeNodes =
        [
            .. dailyGoalsNodes
                .Where(static node => node.Object.ActiveSelf)
                .OrderBy(static node => node.nodeOrderID),
        ];
    }

    /// <summary>Returns the visible mark for a stage. Stages start at 1.</summary>
    public DailyGoalsNodeAnimation GetValidNode(int stage) => activeNodes[stage - 1];

    public void SetNodePipState(int stage, bool isTicked) => GetValidNode(stage).SetPipState(isTicked);
    public void SetNodeGlowState(int stage, bool isGlowing) => GetValidNode(stage).SetGlowState(isGlowing);

    /// <summary>Ticks the first mark that is not ticked yet, if any.</summary>
    public void SetNextNodePipState() =>
        Array.Find(activeNodes, static node => !node.IsPipEnabled)?.SetPipState(true);

    /// <summary>Turns on the glow of the first mark that does not glow yet, if any.</summary>
    public void SetNextNodeGlowState() =>
        Array.Find(activeNodes, static node => !node.IsGlowEnabled)?.SetGlowState(true);

    /// <summary>Shows the progress without animation.</summary>
    public void SetupState(int previousValue)
    {
        reachedMarks = Math.Clamp(previousValue, 0, activeNodes.Length);
        for (var i = 0; i < activeNodes.Length; i++)
        {
            activeNodes[i].SetPipState(i < reachedMarks);
            activeNodes[i].SetGlowState(i < reachedMarks);
        }

        Tweens.Kill(slider);
        slider.Value = GetBarValue(reachedMarks);
    }

    /// <summary>
    /// Animates new progress from mark to mark, then lets the next mark glow. Never goes back to a lower value.
    /// </summary>
    public IEnumerator UpdateView(int newValue)
    {
        while (reachedMarks < Math.Min(newValue, MissionCount))
        {
            var node = activeNodes[reachedMarks];
            reachedMarks++;
            node.PlayPipAnimation();
            Run(node.PlayGlowAnimation());

            var barValue = GetBarValue(reachedMarks);
            Tweens.Value(slider, () => slider.Value, value => slider.Value = value, barValue, sequenceAnimationDelay);

            // While the screen is closing, the animation continues without sound.
            if (GetInParents<UIScreenWithoutIntent>().IsOpen()) Sounds.CountTick(2 * reachedMarks).Play();
            yield return Wait.Seconds(sequenceAnimationDelay);
        }

        if (reachedMarks < activeNodes.Length) yield return activeNodes[reachedMarks].PlayGlowAnimation();
    }

    public void SetContainerGlowState(bool on)
    {
        if (isContainerGlowing == on) return;

        isContainerGlowing = on;
        Tweens.Kill(containerGlow);
        containerGlow.Alpha = 0;
        if (on) Tweens.Fade(containerGlow, 1, ContainerGlowSeconds).Loops(ContainerGlowLoops, LoopKind.Yoyo);
    }

    /// <summary>Returns the bar's value, from 0 to 1. The last mission fills the bar up to the goal.</summary>
    float GetBarValue(int missions) => missions >= MissionCount ? 1 : (float)missions / activeNodes.Length;
}
