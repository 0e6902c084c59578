/*
 * Builds the card for one journey and fills it from the model. Build creates the scene objects
 * once and wires them into the cell's fields, and ModelUpdated later writes the texts, medallions
 * and level badge into them. The dates are also rewritten whenever the language changes, for as
 * long as the cell exists.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>
/// A journey on the awards page, with its name, its dates, the medallions won and optionally the last level won.
/// </summary>
public sealed class AwardsCollectionCell : MedallionsCell
{
    const int Columns = 5;
    const int Places = 14;
    /// <summary>
    /// Five places of 163, four gaps of 12 and 12 of padding on both sides take 887, which just
    /// fits the 888 left inside the card (984 minus 2 * 48).
    /// </summary>
    const float Side = 163;
    const float Shine = 260;
    const float TitleWidth = 540;

    public Localized eventLabelLocalize = null!;
    public Localized dateLabelLocalize = null!;
    public TextParameters dates = null!;
    public BestLevelBadge bestLevelLevelBadge = null!;

    public static AwardsCollectionCell Build()
    {
        var card = Card("Journey")
            .Width(984)
            .AsColumn(spacing: 30)
            .Padded(left: 48, right: 48, top: 36, bottom: 36)
            .Add(out AwardsCollectionCell cell)
            .Add(out ProgressionEventAwardShineAnimationSequence shine);

        var name = Title("").Fitted().Width(TitleWidth).Aligned(Align.Left).Term("")
            .Get(out cell.eventLabelLocalize!);
        var dates = Note("").Term("").Add(out cell.dates).Get(out cell.dateLabelLocalize!);
        var nameAndDates = Column(name, dates).AsColumn(spacing: 0, align: Align.Left);
        var badge = BuildBadge().Get(out cell.bestLevelLevelBadge!);
        var header = Row(nameAndDates, Box("Between").Grow(), badge).Grow();

        // Fifteen places fill three rows of five. The first 14 become the regular places, and the
        // last one, at index 14, is kept hidden as the extra place.
        SceneObject[] places = BuildPlaces(Places + 1, Side);
        cell.awardPlaces = places[..Places];
        cell.extraAwardPlace = places[Places].Hidden();
        // Includes the extra place, so a medallion shown there shines too.
        shine.awardAnimations = [.. places.Select(BuildShine)];
        var medallions = Tray("Medallions").AsGrid(Columns, Side, Side, spacing: 12, around: 12).With(places);

        card.With(header, medallions);
        return cell;
    }

    public override void ModelUpdated()
    {
        base.ModelUpdated();
        var journey = Model.EventSaveData;
        eventLabelLocalize.SetTermOrText(journey.TitleTranslationKey, journey.TitleTranslationText);
        // Runs before the date label gets its term, so that BEGIN and END already hold this
        // journey's dates.
        UpdateDates();
        dateLabelLocalize.SetTermOrText(journey.AwardsDateTranslationKey, journey.AwardsDateTranslationText);
        Show(journey.CollectibleAwards.SelectMany(static awards => awards));

        var badges = SDK.RemoteConfig.GetObject<BestLevelBadgesConfig>("journey_badges_config");
        // A missing config does not match the pattern, so it gives None, just like a config that
        // turns the badge off.
        var badgeState = badges is { ShowOnAwards: true } ? BestLevelBadgeState.Awards : BestLevelBadgeState.None;
        bestLevelLevelBadge.RefreshState(new(journey.LevelCompleted, badgeState));
    }

    protected override void OnCreated() => Localization.Changed += UpdateDates;
    /// <summary>
    /// Must mirror OnCreated, because the static event would otherwise keep calling a destroyed
    /// cell.
    /// </summary>
    protected override void OnDestroyed() => Localization.Changed -= UpdateDates;

    /// <summary>
    /// Formats the dates for the current language. The end time is exclusive, so the last day shown is the day before.
    /// </summary>
    void UpdateDates()
    {
        // The language can change before the cell has a model, and then there are no dates to
        // format.
        if (Model is not { EventSaveData: var journey }) return;

        var culture = Localization.Current.Culture;
        dates["BEGIN"] = journey.StartTime.ToString("M", culture);
        // An end time of 1 May 00:00 is shown as 30 April. The "M" format gives day and month
        // without the year, in the order of the culture.
        dates["END"] = journey.EndTime.AddDays(-1).ToString("M", culture);
    }

    static SceneObject BuildBadge()
    {
        var flag = Art(Icons.Flag).Size(48, 48);
        var level = Title("", Normal).Term("Journey/Awards/Level").Get(out TextLabel text);
        var sign = Tray("Level").Height(72).AsRow(spacing: 12).Padded(18, 24, 0, 0).With(flag, level).Hidden();
        var whole = Box("BestLevel").AsRow().With(sign).Add(out BestLevelBadge badge);
        badge.levelParamsTexts = [text.Object.Add<TextParameters>()];
        // None lists no object, so the sign is visible only in the Awards state.
        badge.bestLevelBadgeState = new() { { BestLevelBadgeState.None }, { BestLevelBadgeState.Awards, sign } };
        return whole;
    }

    /// <summary>
    /// Adds the shine effect to a medallion's place. Each place starts shining slightly after the previous one.
    /// </summary>
    static ProgressionEventAwardShineAnimation BuildShine(SceneObject place, int index)
    {
        const float Reach = 190;
        const float Step = 0.07f;

        var stripe = Art(Icons.Minus).Tinted(Bright with { A = 0.75f }).Size(Shine, Shine).Pin(Align.Center);
        stripe.Rectangle.RotationZ = 60;

        place.Add(out ProgressionEventAwardShineAnimation shine);
        shine.sparkleTemplate = Glow(140).Pin(Align.Center, 40, 44);
        shine.shineTemplate = stripe;
        // The stripe crosses the place from 190 left of its centre to 190 right of it.
        shine.shineStartPos = new(-Reach, 0);
        shine.shineEndPos = new(Reach, 0);
        shine.shineDelay = Step * index;
        // Adds to the default delay instead of replacing it, so the sparkle keeps its distance
        // from the shine. The last place, index 14, is shifted by 14 * 0.07 = 0.98.
        shine.sparkleDelay += shine.shineDelay;
        return shine;
    }
}
