using System.Globalization;
using System.Numerics;
using static Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the player's progress towards the month's gems. Call <see cref="Execute"/> to animate the bar to the current
/// progress.
/// </summary>
public sealed partial class DailyProgressView : Component, IFlyTarget, IJob
{
    /// <summary>A place on the bar for a gem. Until the gem is shown, its empty socket is visible there.</summary>
    sealed class GemSlot(SceneObject socket, SceneObject gemHolder)
    {
        public SceneObject Socket => socket;
        public SceneObject GemHolder => gemHolder;
        public Gem? Gem { get; set; }
    }

    /// <summary>The hidden template for the holders of sockets and gems.</summary>
    public Rectangle gemHolderTemplate = null!;
    public Slider slider = null!;
    /// <summary>The bar's area, from the centre of the first gem to the centre of the last.</summary>
    public Rectangle line = null!;
    /// <summary>
    /// Whether the player has won any day of the month. If not, an invitation is shown instead of the number.
    /// </summary>
    public UIStateBool hasDays = [];
    public TextParameters currentDayLabel = null!;
    public SceneObject gemSocketContainer = null!;
    public SceneObject gemContainer = null!;
    /// <summary>The duration of the bar's animation, in seconds.</summary>
    public float animationDuration = 1.2f;

    IWidgetDateProvider widgetDateProvider = new DefaultWidgetDateProvider();
    GemSlot[] slots = [];
    int shownDays;
    /// <summary>The latest animation of the bar. Calls that wait for it continue in order.</summary>
    Task barAnimation = Task.CompletedTask;
    /// <summary>The index of the gem that is flying to the bar, if any.</summary>
    int? flyingGem;

    /// <summary>The first day of the month whose progress the bar shows.</summary>
    public DateTime ProgressbarDate { get; private set; }

    /// <summary>The number of days to win for each gem.</summary>
    static int[] GemDays => ZorvaneDailyChallengeManager.Instance.MonthGemsTargets;

    /// <summary>
    /// The number of won days to show. Until an earned gem is collected, this stays below the number needed for it.
    /// </summary>
    int DaysToShow =>
        ZorvaneDailyChallengeManager.Instance.GetDaysCompletedSelectedMonth(includePending: false, ProgressbarDate);

    /// <summary>The index of the gem that the player has just collected.</summary>
    int LastCollectedGem => ZorvaneDailyChallengeManager.GetMonthProgressByDate(ProgressbarDate).GemsRewarded - 1;

    /// <summary>Half the width of a slot, as a fraction of the bar.</summary>
    float HalfSlotWidth => gemHolderTemplate.Size.X / line.Size.X / 2;

    public void SetDateProvider(IWidgetDateProvider provider) => widgetDateProvider = provider;

    /// <summary>Rebuilds the bar if the month has changed, unless a gem is still flying to it.</summary>
    public void SetInitialView()
    {
        var month = widgetDateProvider.WidgetDate.FirstDayOfMonth();
        if (ProgressbarDate == month || flyingGem is not null) return;

        ProgressbarDate = month;
        Tweens.Kill(slider, complete: true);
        shownDays = DaysToShow;

        SceneObject[] oldParts = [.. gemSocketContainer.Children, .. gemContainer.Children];
        foreach (var part in oldParts) part.Destroy();

        var gemDays = GemDays;
        slots = new GemSlot[gemDays.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i] = CreateSlot(i, gemDays[i]);
            if (shownDays >= gemDays[i]) ShowGem(i);
        }

        slider.Value = GetPositionOfDay(shownDays, gemDays);
        ShowDays();
    }

    public Task Execute() => SetViewWithProgress();

    /// <summary>Waits for any running animation, then starts to animate the bar to the current progress.</summary>
    public async Task SetViewWithProgress()
    {
        while (!barAnimation.IsCompleted) await barAnimation;
        if (!this.Alive()) return;

        SetInitialView();
        var days = DaysToShow;
        if (days == shownDays) return;

        // Some of the journey's popups only open after this animation.
        JourneySurfacingManager.ConditionsForTrigger.DcProgressViewAnimationPlayed = true;

        shownDays = days;
        ShowDays();
        barAnimation = GrowBar();
    }

    /// <summary>
    /// Returns the fill amount, from 0 to 1, for a number of won days. From the far edge of each gem, the bar grows to
    /// the near edge of the next one, or to the centre of the second gem.
    /// </summary>
    public float GetPositionOfDay(int day, int[] gemDays)
    {
        if (day >= gemDays[^1]) return 1;

        var nextGem = Math.Max(1, Array.FindIndex(gemDays, gemDay => day < gemDay));
        var previousGem = nextGem - 1;
        // Negative before the first gem is earned.
        var progress = (float)(day - gemDays[previousGem]) / (gemDays[nextGem] - gemDays[previousGem]);

        var start = PositionOfSlot(previousGem) + HalfSlotWidth;
        var isSecondGem = nextGem == 1;
        var end = isSecondGem ? PositionOfSlot(nextGem) : PositionOfSlot(nextGem) - HalfSlotWidth;
        return Math.Max(0, float.Lerp(start, end, progress));
    }

    /// <summary>Returns the slot position of the gem that the player has just collected.</summary>
    public Vector3 Position() => slots[LastCollectedGem].GemHolder.Rectangle.WorldCenter;
    public Vector2? TargetSize() => gemHolderTemplate.Size * 0.8f;
    public SceneObject GetFlyTargetTransform() => Object;
    public SceneObject? GetFlyTargetParentScreenTransform() => GetInParents<UIScreenWithoutIntent>()?.Object;
    public float AnimationRandomPart() => 0.4f;
    public Ease AnimationEase() => Ease.Linear;

    /// <summary>Animates the bar while the gem is flying.</summary>
    public void OnFlyStart()
    {
        flyingGem = LastCollectedGem;
        TaskExtensions.RunTask(SetViewWithProgress);
    }

    public void OnFlyFinished()
    {
        if (flyingGem is not { } gem) return;   // the gem's shadow, which flies too, has already arrived

        flyingGem = null;
        ShowGem(gem).AwardGem();
    }

    GemSlot CreateSlot(int index, int gemDay)
    {
        var socketHolder = CreateHolder(index, gemSocketContainer);
        var socket = CreateGemSocket(ProgressbarDate, (GemType)index, gemDay, socketHolder).Object;
        var gemHolder = CreateHolder(index, gemContainer);
        return new(socket, gemHolder);
    }

    SceneObject CreateHolder(int index, SceneObject parent)
    {
        var holder = gemHolderTemplate.Object.Instantiate(parent);
        var anchor = new Vector2(PositionOfSlot(index), 0.5f);
        holder.Rectangle.AnchorMin = anchor;
        holder.Rectangle.AnchorMax = anchor;
        holder.Rectangle.AnchoredPosition = default;
        holder.SetActive(true);
        return holder;
    }

    /// <summary>Returns the centre of a slot, as a fraction of the bar.</summary>
    float PositionOfSlot(int index) => index / (slots.Length - 1f);

    Gem ShowGem(int index)
    {
        var slot = slots[index];
        slot.Socket.SetActive(false);
        slot.Gem = CreateGemTemplate(ProgressbarDate, (GemType)index, slot.GemHolder);
        return slot.Gem;
    }

    void ShowDays()
    {
        hasDays.SetState(shownDays > 0);
        currentDayLabel["NUM"] = shownDays.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Animates the bar to the shown number of days. The task ends with the animation, or if the bar disappears.
    /// </summary>
    async Task GrowBar()
    {
        var target = GetPositionOfDay(shownDays, GemDays);
        var growth = Tweens.Value(slider, () => slider.Value, SetBar, target, animationDuration);
        while (growth.IsActive) await Time.NextFrame();
    }

    void SetBar(float value)
    {
        slider.Value = value;
        ShowReachedGems();
    }

    void ShowReachedGems()
    {
        var gemDays = GemDays;
        for (var i = 0; i < slots.Length; i++)
        {
            if (slots[i].Gem is not null || i == flyingGem || shownDays < gemDays[i]) continue;

            var isReached = slider.Value >= PositionOfSlot(i) - HalfSlotWidth;
            if (isReached) ShowGem(i).AwardGem();
        }
    }
}
