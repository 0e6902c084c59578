using System.Globalization;
using System.Numerics;
using static Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows the player's progress towards the month's gems. Call <see cref="Execute"/> to animate the bar to the current progress.
/// </summary>
public sealed partial class DailyProgressView : Component, IFlyTarget, IJob
{
    /// <summary>The hidden template for gem slots.</summary>
    public Rectangle gemHolderTemplate = null!;
    public Slider slider = null!;
    /// <summary>The bar's area, from the centre of the first gem to the centre of the last.</summary>
    public Rectangle line = null!;
    /// <summary>Whether the player has won any day of the month. If not, an invitation is shown instead of the number.</summary>
    public UIStateBool hasDays = [];
    public TextParameters currentDayLabel = null!;
    public SceneObject gemSocketContainer = null!, gemContainer = null!;
    /// <summary>The duration of the bar's animation, in seconds.</summary>
    public float animationDuration = 1.2f;

    IWidgetDateProvider widgetDateProvider = new DefaultWidgetDateProvider();
    SceneObject[] gemHolders = [], sockets = [];
    Gem?[] gems = [];
    int numberOfDaysCompleted;
    Task barAnimation = Task.CompletedTask;
    bool isGemFlying;

    static int[] GemDays => ZorvaneDailyChallengeManager.Instance.MonthGemsTargets;

    /// <summary>The first day of the month whose progress the bar shows.</summary>
    public DateTime ProgressbarDate { get; private set; }

    /// <summary>The number of won days to show. Until an earned gem is collected, this stays below the number needed for it.</summary>
    int DaysToShow => ZorvaneDailyChallengeManager.Instance.GetDaysCompletedSelectedMonth(includePending: false, ProgressbarDate);

    public void SetDateProvider(IWidgetDateProvider provider) => widgetDateProvider = provider;

    /// <summary>Rebuilds the bar if the month has changed, unless a gem is still flying to it.</summary>
    public void SetInitialView()
    {
        var month = widgetDateProvider.WidgetDate.FirstDayOfMonth();
        if (ProgressbarDate == month || isGemFlying) return;
        ProgressbarDate = month;
        Tweens.Kill(slider, complete: true);
        numberOfDaysCompleted = DaysToShow;
        foreach (var old in gemSocketContainer.Children.Concat(gemContainer.Children).ToArray()) old.Destroy();
        var targets = GemDays;
        (gems, gemHolders, sockets) = (new Gem?[targets.Length], new SceneObject[targets.Length], new SceneObject[targets.Length]);
        for (var i = 0; i < targets.Length; i++)
        {
            sockets[i] = CreateGemSocket(month, (GemType)i, targets[i], CreateHolder(i, gemSocketContainer)).Object;
            gemHolders[i] = CreateHolder(i, gemContainer);
            if (numberOfDaysCompleted >= targets[i]) ShowGem(i);
        }
        slider.Value = GetPositionOfDay(numberOfDaysCompleted, targets);
        ShowDays();
    }

    public Task Execute() => SetViewWithProgress();

    /// <summary>Waits for any running animation, then starts to animate the bar to the current progress.</summary>
    public async Task SetViewWithProgress()
    {
        while (!barAnimation.IsCompleted) await barAnimation;
        if (!this.Alive()) return;
        SetInitialView();
        if (DaysToShow is var days && days == numberOfDaysCompleted) return;
        JourneySurfacingManager.ConditionsForTrigger.DcProgressViewAnimationPlayed = true;
        numberOfDaysCompleted = days;
        ShowDays();
        barAnimation = Grow();
    }

    /// <summary>
    /// Returns the fill amount, from 0 to 1, for a number of won days. The bar starts at the first gem and grows towards the next one. Once
    /// that gem is reached, the bar continues from its far edge.
    /// </summary>
    public float GetPositionOfDay(int day, int[] gemDays)
    {
        if (day >= gemDays[^1]) return 1;
        var next = Math.Max(1, Array.FindIndex(gemDays, target => day < target));
        var (from, start, end) = (gemDays[next - 1], PlaceOf(next - 1) + HalfOfPlace, PlaceOf(next) - (next == 1 ? 0 : HalfOfPlace));
        return Math.Max(0, float.Lerp(start, end, (float)(day - from) / (gemDays[next] - from)));
    }

    /// <summary>Returns the slot position of the gem that the player has just collected.</summary>
    public Vector3 Position() => gemHolders[CollectedGem].Rectangle.WorldCenter;
    public Vector2? TargetSize() => gemHolderTemplate.Size * 0.8f;
    public SceneObject GetFlyTargetTransform() => Object;
    public SceneObject? GetFlyTargetParentScreenTransform() => GetInParents<UIScreenWithoutIntent>()?.Object;
    public float AnimationRandomPart() => 0.4f;
    public Ease AnimationEase() => Ease.Linear;

    /// <summary>Animates the bar while the gem is flying.</summary>
    public void OnFlyStart()
    {
        isGemFlying = true;
        TaskExtensions.RunTask(SetViewWithProgress);
    }

    public void OnFlyFinished()
    {
        isGemFlying = false;
        if (gems[CollectedGem] is null) ShowGem(CollectedGem).AwardGem();
    }

    int CollectedGem => ZorvaneDailyChallengeManager.GetMonthProgressByDate(ProgressbarDate).GemsRewarded - 1;
    float HalfOfPlace => gemHolderTemplate.Size.X / line.Size.X / 2;

    float PlaceOf(int gem) => gem / (gems.Length - 1f);

    Task Grow()
    {
        var grown = new TaskCompletionSource();
        Tweens.Value(slider, () => slider.Value, value =>
        {
            slider.Value = value;
            ShowReachedGems();
        }, GetPositionOfDay(numberOfDaysCompleted, GemDays), animationDuration).OnComplete(grown.SetResult);
        return grown.Task;
    }

    void ShowReachedGems()
    {
        var targets = GemDays;
        for (var i = 0; i < gems.Length; i++)
            if (gems[i] is null && numberOfDaysCompleted >= targets[i] && slider.Value >= PlaceOf(i) - HalfOfPlace
                && !(isGemFlying && i == CollectedGem)) ShowGem(i).AwardGem();
    }

    Gem ShowGem(int index)
    {
        sockets[index].SetActive(false);
        return gems[index] = CreateGemTemplate(ProgressbarDate, (GemType)index, gemHolders[index]);
    }

    SceneObject CreateHolder(int gem, SceneObject parent)
    {
        var holder = gemHolderTemplate.Object.Instantiate(parent);
        holder.Rectangle.AnchorMin = holder.Rectangle.AnchorMax = new(PlaceOf(gem), 0.5f);
        holder.Rectangle.AnchoredPosition = default;
        holder.SetActive(true);
        return holder;
    }

    void ShowDays()
    {
        hasDays.SetState(numberOfDaysCompleted > 0);
        currentDayLabel["NUM"] = numberOfDaysCompleted.ToString(CultureInfo.InvariantCulture);
    }
}
