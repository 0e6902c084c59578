using System.Globalization;
using System.Numerics;
using static Zorvane.Scripts.Managers.ZorvaneDailyChallengeGemsHolder;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// Shows how near the days won in a month come to its gems. It keeps what the player saw last until it is executed: then the bar grows to
/// the days won since.
/// </summary>
public sealed partial class DailyProgressView : Component, IFlyTarget, IJob
{
    /// <summary>Not seen itself: one lies at each gem's place.</summary>
    public Rectangle gemHolderTemplate = null!;
    public Slider slider = null!;
    /// <summary>The bar from the middle of the first gem to that of the last.</summary>
    public Rectangle line = null!;
    /// <summary>Tells the days won, or what they are good for while there are none.</summary>
    public UIStateBool hasDays = [];
    public TextParameters currentDayLabel = null!;
    public SceneObject gemSocketContainer = null!, gemContainer = null!;
    /// <summary>In seconds.</summary>
    public float animationDuration = 1.2f;

    IWidgetDateProvider widgetDateProvider = new DefaultWidgetDateProvider();
    SceneObject[] gemHolders = [], sockets = [];
    Gem?[] gems = [];
    int numberOfDaysCompleted;
    /// <summary>Ends when the bar has come to rest.</summary>
    Task animation = Task.CompletedTask;
    bool isGemOnItsWay;

    static int[] GemDays => ZorvaneDailyChallengeManager.Instance.MonthGemsTargets;

    /// <summary>The first day of the month that is shown.</summary>
    public DateTime ProgressbarDate { get; private set; }

    /// <summary>They end before a gem that was not collected yet.</summary>
    int DaysToShow => ZorvaneDailyChallengeManager.Instance.GetDaysCompletedSelectedMonth(includePending: false, ProgressbarDate);

    public void SetDateProvider(IWidgetDateProvider provider) => widgetDateProvider = provider;

    /// <summary>Builds the bar of the month, unless it is there already or a gem is still on its way to that of another.</summary>
    public void SetInitialView()
    {
        var month = widgetDateProvider.WidgetDate.FirstDayOfMonth();
        if (ProgressbarDate == month || isGemOnItsWay) return;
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

    /// <summary>Lets the bar grow to the days won, once it is at rest. Ends when that begins.</summary>
    public async Task SetViewWithProgress()
    {
        while (!animation.IsCompleted) await animation;
        if (!this.Alive()) return;
        SetInitialView();
        if (DaysToShow is var days && days == numberOfDaysCompleted) return;
        JourneySurfacingManager.ConditionsForTrigger.DcProgressViewAnimationPlayed = true;
        numberOfDaysCompleted = days;
        ShowDays();
        animation = Grow();
    }

    /// <summary>
    /// Where the fill ends after so many days, from 0 to 1. It begins with the first gem, runs up to each further one, and leaps over it.
    /// </summary>
    public float GetPositionOfDay(int day, int[] gemDays)
    {
        if (day >= gemDays[^1]) return 1;
        var next = Math.Max(1, Array.FindIndex(gemDays, target => day < target));
        var (from, start, end) = (gemDays[next - 1], PlaceOf(next - 1) + HalfOfPlace, PlaceOf(next) - (next == 1 ? 0 : HalfOfPlace));
        return Math.Max(0, float.Lerp(start, end, (float)(day - from) / (gemDays[next] - from)));
    }

    /// <summary>The gem flies to the place of the one that the player has just collected.</summary>
    public Vector3 Position() => gemHolders[CollectedGem].Rectangle.WorldMiddle;
    public Vector2? TargetSize() => gemHolderTemplate.Size * 0.8f;
    public SceneObject GetFlyTargetTransform() => Object;
    public SceneObject? GetFlyTargetParentScreenTransform() => GetInParents<UIScreenWithoutIntent>()?.Object;
    public float AnimationRandomPart() => 0.4f;
    public Ease AnimationEase() => Ease.Linear;

    /// <summary>The bar grows while the gem comes.</summary>
    public void OnFlyStart()
    {
        isGemOnItsWay = true;
        TaskExtensions.RunTask(SetViewWithProgress);
    }

    public void OnFlyFinished()
    {
        isGemOnItsWay = false;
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
                && !(isGemOnItsWay && i == CollectedGem)) ShowGem(i).AwardGem();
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
