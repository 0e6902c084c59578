using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A journey on the awards page, with its name, its dates, the medallions won and optionally the last level won.
/// </summary>
public sealed class AwardsCollectionCell : MedallionsCell
{
    const int Columns = 5;
    const int Places = 14;
    const float Side = 163;
    const float Shine = 260;
    const float TitleWidth = 540;

    public Localized eventLabelLocalize = null!;
    public Localized dateLabelLocalize = null!;
    public TextParameters dates = null!;
    public BestLevelBadge bestLevelLevelBadge = null!;

    public static AwardsCollectionCell Build()
    {
        SceneObject[] places = BuildPlaces(Places + 1, Side);
        Card("Journey").Width(984).AsColumn(spacing: 30).Padded(48, 48, 36, 36).Add(out AwardsCollectionCell cell)
            .Add(out ProgressionEventAwardShineAnimationSequence shine).With(
                Row(
                    Column(
                        Title("").Fitted().Width(TitleWidth).Aligned(Align.Left).Term("").Get(out cell.eventLabelLocalize!),
                        Note("").Term("").Add(out cell.dates).Get(out cell.dateLabelLocalize!)).AsColumn(spacing: 0, align: Align.Left),
                    Box("Between").Grow(),
                    BuildBadge().Get(out cell.bestLevelLevelBadge!)).Grow(),
                Tray("Medallions").AsGrid(Columns, Side, Side, spacing: 12, around: 12).With(places));
        (cell.awardPlaces, cell.extraAwardPlace) = (places[..Places], places[Places].Hidden());
        shine.awardAnimations = [.. places.Select(BuildShine)];
        return cell;
    }

    public override void ModelUpdated()
    {
        base.ModelUpdated();
        var journey = Model.EventSaveData;
        eventLabelLocalize.SetTermOrText(journey.TitleTranslationKey, journey.TitleTranslationText);
        UpdateDates();
        dateLabelLocalize.SetTermOrText(journey.AwardsDateTranslationKey, journey.AwardsDateTranslationText);
        Show(journey.CollectibleAwards.SelectMany(static awards => awards));
        var isLevelShown = SDK.RemoteConfig.GetObject<BestLevelBadgesConfig>("journey_badges_config") is { ShowOnAwards: true };
        bestLevelLevelBadge.RefreshState(new(journey.LevelCompleted, isLevelShown ? BestLevelBadgeState.Awards : BestLevelBadgeState.None));
    }

    protected override void OnCreated() => Localization.Changed += UpdateDates;
    protected override void OnDestroyed() => Localization.Changed -= UpdateDates;

    /// <summary>
    /// Formats the dates for the current language. The end time is exclusive, so the last day shown is the day before.
    /// </summary>
    void UpdateDates()
    {
        if (Model is not { EventSaveData: var journey }) return;
        var culture = Localization.Current.Culture;
        dates["BEGIN"] = journey.StartTime.ToString("M", culture);
        dates["END"] = journey.EndTime.AddDays(-1).ToString("M", culture);
    }

    static SceneObject BuildBadge()
    {
        var pill = Pill(Icons.Flag, "", "Level").Term("Journey/Awards/Level").Get(out TextLabel text).Hidden();
        var badge = Box("BestLevel").AsRow().With(pill).Add(out BestLevelBadge best);
        best.levelParamsTexts = [text.Object.Add<TextParameters>()];
        best.bestLevelBadgeState = new() { { BestLevelBadgeState.None }, { BestLevelBadgeState.Awards, pill } };
        return badge;
    }

    /// <summary>
    /// Adds the shine effect to a medallion's place. Each place starts shining slightly after the previous one.
    /// </summary>
    static ProgressionEventAwardShineAnimation BuildShine(SceneObject place, int index)
    {
        const float Reach = 190;
        const float Step = 0.07f;
        place.Add(out ProgressionEventAwardShineAnimation shine);
        shine.sparkleTemplate = Glow(140).Pin(Align.Center, 40, 44);
        shine.shineTemplate = Art(Icons.Minus).Tinted(Bright with { A = 0.75f }).Size(Shine, Shine).Pin(Align.Center);
        shine.shineTemplate.Rectangle.RotationZ = 60;
        shine.shineStartPos = new(-Reach, 0);
        shine.shineEndPos = new(Reach, 0);
        shine.shineDelay = Step * index;
        shine.sparkleDelay += shine.shineDelay;
        return shine;
    }
}
