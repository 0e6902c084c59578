/*
 * Turns the serialized description of a popup into a live object tree. Build reads the
 * description, lets the root part build its objects with ApplyRole as the callback that gives an
 * object the components for its role, marks the root with a LiveOpsPopupComponent, and finally
 * runs the custom steps on the result. The steps are static state shared by all builds, so a step
 * must be added before the popup it is meant to change is built.
 */
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Linq;

namespace Corvantis.LiveOps;

/// <summary>Builds the popups of creatives from their downloaded bundles.</summary>
public static class CreativePopup
{
    /// <summary>The serialized form of a popup.</summary>
    sealed record Description(ManifestCreativeType CreativeType, TemplatePart Root);

    /// <summary>
    /// Kept in the order of adding, which decides between steps of equal order. A step that is
    /// added twice is applied twice.
    /// </summary>
    static readonly List<BaseCustomStepCreativeGeneration> steps = [];

    /// <summary>
    /// The field initializer has already run here, so the delegate clears this very list. After a
    /// reset, steps have to be added again.
    /// </summary>
    static CreativePopup() => Statics.OnReset(steps.Clear);

    /// <summary>Adds a step that is applied to all popups built from now on.</summary>
    public static void AddStep(BaseCustomStepCreativeGeneration step) => steps.Add(step);

    public static SceneObject Build(JObject data, Bundle bundle)
    {
        var description = BundleData.Read<Description>(data, bundle);
        var popup = description.Root.Build(ApplyRole).Add(out LiveOpsPopupComponent component);
        component.Type = description.CreativeType;
        // Steps come last so that they find the finished popup with its type set. The sort is
        // stable: steps of order 5, 0 and -1 run as -1, 0, 5, and equal ones as they were added.
        foreach (var step in steps.OrderBy(OrderOf)) step.ApplyStep(popup);
        return popup;
    }

    /// <summary>
    /// A step without the attribute counts as 0, so a negative order puts a step before it. The
    /// attribute is inherited, so a subclass keeps its base step's order unless it declares its
    /// own.
    /// </summary>
    static int OrderOf(BaseCustomStepCreativeGeneration step) =>
        step.GetType().GetCustomAttribute<CustomStepCreativeGenerationAttribute>()?.Order ?? 0;

    /// <summary>Adds the components that an object needs for its role in the popup.</summary>
    static void ApplyRole(string role, SceneObject o) => _ = role switch
    {
        "text" => o.Add(out LabelTextPopupComponent text).Get(out text.Label),
        "text_localised" => o.Add(out LabelTextLocalisedPopupComponent text).Get(out text.Label),
        "term" => o.Add(out TermTextLocalisedPopupComponent term).Add(out term.Localized),
        "timer" => o.Add(out TimerPopupElementComponent timer).Get(out timer.Label),
        "app_link_button" => o.Add(out AppLinkButtonPopupComponent link).OnClick(link, static l => l.Trigger()),
        "creative_close" => o.Add(out CreativeCloseComponent close).OnClick(close, static c => c.OnClose()),

        "close" => o.Add(out LiveOpsCloseCreativeButtonComponent close).OnClick(close, static c => c.CloseCreativeUI()),
        "container" => o.Add(out LiveOpsContainerPopupComponent _),
        "button" => o.Add(out LiveOpsButtonPopupComponent _),

        "offer_container" => o.Add(out LiveOpsOfferContainerPopupComponent _),
        "price" => o.Add(out PriceOfferContainerComponent price).Get(out price.PriceText),
        "previous_price" => o.Add(out PreviousPriceOfferContainerComponent price).Get(out price.PriceText),
        "rewards" => AddRewards<RewardOfferContainerComponent>(o),
        "previous_rewards" => AddRewards<PreviousRewardOfferContainerComponent>(o),
        "badge" => o.Add(out BadgeOfferContainerComponent badge).Get(out badge.PercentText),
        "buy" => o.Add(out ButtonOfferContainerComponent buy)
            .OnClick(buy, static b => b.Object.GetInParents<LiveOpsOfferContainerPopupComponent>()!.OnBuyOfferUI()),

        "piggy_bank_container" => o.Add(out PiggyBankContainerComponent _),
        "accumulated_amount" => AddAmount(o, AmountPiggyComponent.Amount.Accumulated),
        "max_amount" => AddAmount(o, AmountPiggyComponent.Amount.Max),
        "min_break_amount" => AddAmount(o, AmountPiggyComponent.Amount.MinBreak),
        "piggy_progress" => o.Add(out SliderProgressPiggyComponent _),
        "piggy_filling" => AddFilling(o),
        "opt_in" => o.Add(out OptInButtonPiggyComponent optIn)
            .OnClick(optIn, static b => b.Object.GetInParents<PiggyBankContainerComponent>()!.OnOptInPiggyBankUI()),
        "piggy_offer_container" => o.Add(out PiggyOfferContainerComponent _),
        "piggy_price" => o.Add(out PricePiggyComponent price).Get(out price.Text),
        "piggy_reward" => AddPiggyReward(o),
        "break" => o.Add(out ButtonPiggyBankComponent button)
            .OnClick(button, static b => b.Object.GetInParents<PiggyOfferContainerComponent>()!.OnBuyOfferUI()),
        _ when role.Split(' ') is ["piggy_progression", var from, var to] => AddProgression(o, from, to),
        _ => throw new InvalidDataException($"Unknown popup role '{role}'"),
    };

    /// <summary>
    /// Collects the labels once, hidden ones included; a label that a custom step adds later is not
    /// in RewardTexts.
    /// </summary>
    static SceneObject AddRewards<T>(SceneObject o) where T : BaseRewardOfferContainerComponent, new()
    {
        o.Add<T>().RewardTexts = [.. o.GetAllInChildren<TextLabel>(withInactive: true)];
        return o;
    }

    static SceneObject AddAmount(SceneObject o, AmountPiggyComponent.Amount shown)
    {
        o.Add(out AmountPiggyComponent amount).Get(out amount.Text);
        // The three amount roles share one component and differ only in this value.
        amount.ShownAmount = shown;
        return o;
    }

    /// <summary>Makes the object's image show how full the piggy bank is, from the bottom up.</summary>
    static SceneObject AddFilling(SceneObject o)
    {
        o.Add(out ImageProgressPiggyComponent filling).Get(out filling.Image);
        // Overwrites the image's own kind and fill direction.
        filling.Image!.Kind = ImageKind.Filled;
        filling.Image.Fill = FillKind.Vertical;
        return o;
    }

    /// <summary>
    /// Reached only if the role splits into exactly three parts: "piggy_progression 25 50" gives
    /// the range 25 to 50, while a doubled space yields a fourth, empty part and ends in the
    /// unknown role exception.
    /// </summary>
    static SceneObject AddProgression(SceneObject o, string from, string to)
    {
        o.Add(out ProgressionPiggyComponent progression);
        // With the invariant culture "12.5" is read as 12.5 on every device; a German culture
        // would take the dot for a group separator and read 125. Text that is not a number throws.
        var lowest = float.Parse(from, CultureInfo.InvariantCulture);
        var highest = float.Parse(to, CultureInfo.InvariantCulture);
        progression.PercentRange = new(lowest, highest);
        return o;
    }

    static SceneObject AddPiggyReward(SceneObject o)
    {
        o.Add(out PricePiggyComponent reward).Get(out reward.Text);
        // Sets this component apart from the one for "piggy_price", which uses the same class but
        // leaves the flag alone.
        reward.WithExtraAmount = true;
        return o;
    }
}
