using System.Collections;

namespace Zorvane.Missions;

/// <summary>The way to the goal of the day: a mark for each mission that it takes, and the goal itself.</summary>
public sealed partial class DailyGoalsProgressAnimation : Component
{
    const float ContainerGlowSeconds = 0.75f;
    /// <summary>How often the glow rises and falls. Then it stays, so that the computer can rest while the tab is left open.</summary>
    const int ContainerGlowLoops = 9;

    /// <summary>The last one is the goal, which is always seen.</summary>
    public DailyGoalsNodeAnimation[] dailyGoalsNodes = [];
    /// <summary>The way itself.</summary>
    public Slider way = null!;
    /// <summary>Around all of it, when the goal is reached.</summary>
    public CanvasGroup containerGlow = null!;
    /// <summary>From one mark to the next, in seconds.</summary>
    public float sequenceAnimationDelay = 0.3f;

    /// <summary>In the order of their ids.</summary>
    DailyGoalsNodeAnimation[] activeNodes = [];
    /// <summary>How many marks are ticked.</summary>
    int reached;
    bool isContainerGlowing;

    int Missions => activeNodes.Length - 1;

    /// <summary>At least the first mark and the goal, and no more than there are.</summary>
    public void SetNumberOfActiveDailyGoalNodes(int amount)
    {
        var missions = Math.Clamp(amount - 1, 1, dailyGoalsNodes.Length - 1);
        for (var i = 0; i < dailyGoalsNodes.Length - 1; i++) dailyGoalsNodes[i].Object.SetActive(i < missions);
        SortDailyGoalNodes();
        for (var i = 0; i < activeNodes.Length; i++)
        {
            var place = activeNodes[i].Rectangle;
            place.AnchorMin = place.AnchorMax = new((i + 1f) / activeNodes.Length, 0.5f);
        }
    }

    void SortDailyGoalNodes()
    {
        foreach (var (id, count) in dailyGoalsNodes.CountBy(static node => node.nodeOrderID))
            if (count > 1) ZorvaneLogger.LogError($"Make sure daily goals node ID: {id} is unique");
        activeNodes = [.. dailyGoalsNodes.Where(static node => node.Object.ActiveSelf).OrderBy(static node => node.nodeOrderID)];
    }

    /// <summary>The mark of a stage, from 1 on, among those that are seen.</summary>
    public DailyGoalsNodeAnimation GetValidNode(int stage) => activeNodes[stage - 1];

    public void SetNodePipState(int stage, bool isTicked) => GetValidNode(stage).SetPipState(isTicked);
    public void SetNodeGlowState(int stage, bool isGlowing) => GetValidNode(stage).SetGlowState(isGlowing);

    /// <summary>Ticks the first mark that is not ticked yet, if there is one.</summary>
    public void SetNextNodePipState() => Array.Find(activeNodes, static node => !node.IsPipEnabled)?.SetPipState(true);

    /// <summary>Lets the first mark glow that does not yet, if there is one.</summary>
    public void SetNextNodeGlowState() => Array.Find(activeNodes, static node => !node.IsGlowEnabled)?.SetGlowState(true);

    /// <summary>Shows the way at rest.</summary>
    public void SetupState(int previousValue)
    {
        reached = Math.Clamp(previousValue, 0, activeNodes.Length);
        for (var i = 0; i < activeNodes.Length; i++)
        {
            activeNodes[i].SetPipState(i < reached);
            activeNodes[i].SetGlowState(i < reached);
        }
        Tweens.Kill(way);
        way.Value = GetWay(reached);
    }

    /// <summary>Ticks what was done since, one after the other, and lets what comes next glow. There is no way back.</summary>
    public IEnumerator UpdateView(int newValue)
    {
        while (reached < Math.Min(newValue, Missions))
        {
            var node = activeNodes[reached++];
            node.PlayPipAnimation();
            Run(node.PlayGlowAnimation());
            Tweens.Value(way, () => way.Value, value => way.Value = value, GetWay(reached), sequenceAnimationDelay);
            // A page that is left still comes to its end, but nobody hears it on the next one.
            if (GetInParents<UIScreenWithoutIntent>().IsOpen()) Sounds.CountTick(2 * reached).Play();
            yield return Wait.Seconds(sequenceAnimationDelay);
        }
        if (reached < activeNodes.Length) yield return activeNodes[reached].PlayGlowAnimation();
    }

    public void SetContainerGlowState(bool on)
    {
        if (isContainerGlowing == on) return;
        isContainerGlowing = on;
        Tweens.Kill(containerGlow);
        containerGlow.Alpha = 0;
        if (on) Tweens.Fade(containerGlow, 1, ContainerGlowSeconds).Loops(ContainerGlowLoops, LoopKind.Yoyo);
    }

    /// <summary>From 0 to 1; the last mission leads to the goal.</summary>
    float GetWay(int missions) => missions >= Missions ? 1 : (float)missions / activeNodes.Length;
}
