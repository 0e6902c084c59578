using System.Diagnostics.CodeAnalysis;

/// <summary>Displays a number, either as plain text or on a label that animates the change.</summary>
public abstract class BaseValueNotificationDisplayer : BaseObservationalNotificationDisplayer
{
    /// <summary>A label that animates changes of the number. If set, the plain text labels are not used.</summary>
    public CorvantisValueLabel? valueLabel;
    /// <summary>
    /// Labels that show the number as plain text. <see cref="valueText"/> defaults to the label on this object.
    /// </summary>
    public TextLabel? valueText;
    public TextLabel? additionalValueText;

    [MemberNotNullWhen(true, nameof(valueLabel))]
    protected bool ShouldUpdateOnlyLabel => valueLabel is not null;

    protected override void OnFirstFrame()
    {
        if (!ShouldUpdateOnlyLabel) valueText ??= Get<TextLabel>();
        UpdateDisplayedValue(animate: false);
        Subscribe();
    }

    protected override void Subscribe()
    {
        base.Subscribe();
        Localization.Changed += RefreshText;
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        Localization.Changed -= RefreshText;
    }

    protected override void UpdateValue() => UpdateDisplayedValue(animate: true);

    void RefreshText() => UpdateDisplayedValue(animate: false);

    protected abstract int Getter();

    public int GetValue() => Getter();

    protected virtual string GetValueFormatted(int value) => value.ToString("n0", Localization.Current.Culture);

    protected virtual void UpdateDisplayedValue(bool animate)
    {
        var value = Getter();
        if (ShouldUpdateOnlyLabel)
        {
            valueLabel.SetValue(value, animate);
            return;
        }
        var text = GetValueFormatted(value);
        if (valueText.Alive()) valueText.Text = text;
        if (additionalValueText.Alive()) additionalValueText.Text = text;
    }
}
