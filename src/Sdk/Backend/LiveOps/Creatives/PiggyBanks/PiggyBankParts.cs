using System.Numerics;

namespace Corvantis.LiveOps;

/// <summary>Shows one of the amounts of a piggy bank.</summary>
public sealed class AmountPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    public enum Amount { Accumulated, Max, MinBreak }

    public Amount ShownAmount;
    public TextLabel? Text;

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var amount = ShownAmount switch
        {
            Amount.Accumulated => bank.AccumulatedAmount,
            Amount.Max => bank.MaxAmount,
            _ => bank.MinAmount,
        };
        Text!.Text = amount.ToString("0.00", Localization.Current.Culture);
    }
}

/// <summary>
/// The button that breaks the piggy bank. When the popup opens, the button is hidden if the player still has to opt in,
/// and disabled if the bank is not full enough.
/// </summary>
public sealed class ButtonPiggyBankComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var isVisible = !value.IsOptInPending;
        Object.SetActive(isVisible);
        if (!isVisible) return;

        var bank = value.PiggyBankContainerLayoutValue;
        Get<Button>()!.Interactable = bank.AccumulatedAmount >= bank.MinAmount;
    }
}

/// <summary>
/// The button for opting in to the piggy bank. Visible if the player still has to opt in when the popup opens.
/// </summary>
public sealed class OptInButtonPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        Object.SetActive(value.IsOptInPending);
    }
}

/// <summary>Shows how full the piggy bank is.</summary>
public abstract class BaseProgressPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    /// <summary>The values shown for an empty and for a full piggy bank.</summary>
    public Vector2 Interpolation = new(0, 1);

    /// <param name="progress">
    /// The value to show, interpolated between the two values of <see cref="Interpolation"/>.
    /// </param>
    protected abstract void Show(float progress);

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var fillLevel = bank.MaxAmount > 0 ? bank.AccumulatedAmount / bank.MaxAmount : 0;
        var progress = float.Lerp(Interpolation.X, Interpolation.Y, Maths.Clamp(fillLevel, 0, 1));
        Show(progress);
    }
}

/// <inheritdoc/>
public sealed class SliderProgressPiggyComponent : BaseProgressPiggyComponent
{
    protected override void Show(float progress) => Get<Slider>()!.SetSilently(progress);
}

/// <summary>Fills an image in proportion to how full the piggy bank is.</summary>
public sealed class ImageProgressPiggyComponent : BaseProgressPiggyComponent
{
    public Image? Image;

    protected override void Show(float progress) => Image!.FillAmount = progress;
}

/// <summary>
/// Visible if, when the popup opens, the piggy bank's fill level is within <see cref="PercentRange"/>: at least X
/// percent and less than Y percent. If Y is not greater than X, there is no upper limit.
/// </summary>
public sealed class ProgressionPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    public Vector2 PercentRange = new(0, 100);

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var percent = bank.MaxAmount > 0 ? MathF.Floor(bank.AccumulatedAmount / bank.MaxAmount * 100) : 0;

        var from = MathF.Round(PercentRange.X);
        var to = MathF.Round(PercentRange.Y);
        var isOpenEnded = from >= to;
        var isWithinRange = percent >= from && (isOpenEnded || percent < to);
        Object.SetActive(isWithinRange);
    }
}

/// <summary>
/// Shows the price of breaking the piggy bank or, if the extra amount is included, what the player receives for it.
/// </summary>
public sealed class PricePiggyComponent : ElementPart<PiggyOfferContainerLayoutValue>
{
    public bool WithExtraAmount;
    public TextLabel? Text;

    protected override void Populate(PiggyOfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var extraAmount = WithExtraAmount ? value.Sale?.ExtraAmount ?? 0 : 0;
        var amount = value.Price!.Currency + extraAmount;
        Text!.Text = amount.ToString("0.00", Localization.Current.Culture);
    }
}
