using System.Globalization;
using System.Numerics;

namespace Corvantis.LiveOps;

/// <summary>Shows one of the amounts of a piggy bank.</summary>
public sealed class AmountPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    public enum Amount { Accumulated, Max, MinBreak }

    public Amount Shown;
    public TextLabel? Text;

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var amount = Shown switch { Amount.Accumulated => bank.AccumulatedAmount, Amount.Max => bank.MaxAmount, _ => bank.MinAmount };
        Text!.Text = amount.ToString("0.00", CultureInfo.InvariantCulture);
    }
}

/// <summary>The button that breaks the bank. Disabled until the bank holds enough, hidden until the player has opted in.</summary>
public sealed class ButtonPiggyBankComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        if (Show(!value.IsOptInPending)) Get<Button>()!.Interactable = bank.AccumulatedAmount >= bank.MinAmount;
    }
}

/// <summary>The button to opt in to fill the bank. Shown only while the player still has to do so.</summary>
public sealed class OptInButtonPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate) =>
        Show(value.IsOptInPending);
}

/// <summary>Shows how full the bank is.</summary>
public abstract class BaseProgressPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    /// <summary>The values shown for an empty and for a full bank.</summary>
    public Vector2 Interpolation = new(0, 1);

    /// <param name="progress">From 0 to 1.</param>
    protected abstract void Show(float progress);

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var full = Maths.Clamp(bank.MaxAmount > 0 ? bank.AccumulatedAmount / bank.MaxAmount : 0, 0, 1);
        Show(float.Lerp(Interpolation.X, Interpolation.Y, full));
    }
}

/// <inheritdoc/>
public sealed class SliderProgressPiggyComponent : BaseProgressPiggyComponent
{
    protected override void Show(float progress) => Get<Slider>()!.SetSilently(progress);
}

/// <summary>Fills an image in proportion to how full the bank is.</summary>
public sealed class ImageProgressPiggyComponent : BaseProgressPiggyComponent
{
    public Image? Image;

    protected override void Show(float progress) => Image!.FillAmount = progress;
}

/// <summary>
/// Shown only while the bank's fill level in percent is at least X and less than Y. If Y is not greater than X, there is no upper limit.
/// </summary>
public sealed class ProgressionPiggyComponent : ElementPart<OptInPiggyBankContainerLayoutValue>
{
    public Vector2 PercentRange = new(0, 100);

    protected override void Populate(OptInPiggyBankContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var bank = value.PiggyBankContainerLayoutValue;
        var (from, to) = (MathF.Round(PercentRange.X), MathF.Round(PercentRange.Y));
        var percent = bank.MaxAmount > 0 ? MathF.Floor(bank.AccumulatedAmount / bank.MaxAmount * 100) : 0;
        Show(percent >= from && (from >= to || percent < to));
    }
}

/// <summary>Shows the price of breaking the bank, or the amount that the player receives for it.</summary>
public sealed class PricePiggyComponent : ElementPart<PiggyOfferContainerLayoutValue>
{
    public bool WithExtraAmount;
    public TextLabel? Text;

    protected override void Populate(PiggyOfferContainerLayoutValue value, ILiveOpsProcessDelegate processDelegate)
    {
        var amount = value.Price!.Currency + (WithExtraAmount ? value.Sale?.ExtraAmount ?? 0 : 0);
        Text!.Text = amount.ToString("0.00", CultureInfo.InvariantCulture);
    }
}
