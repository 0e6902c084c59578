using System.Diagnostics.CodeAnalysis;

/// <summary>Displays a number, either as plain text or on a label that animates the change.</summary>
public abstract class BaseValueNotificationDisplayer : BaseObservationalNotificationDisplayer
{
    /// <summary>A label that animates changes of the number. If set, the plain text labels are not used.</summary>
    public CorvantisValueLabel? valueLabel;
    /// <summary>Shows the number as plain text. Defaults to the label on this object.</summary>
    public TextLabel? valueText;
    /// <summary>Another label that shows the number as plain text.</summary>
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

    void RefreshText() => UpdateDisplayedValue(animate: false);
}
