using System.Diagnostics.CodeAnalysis;

/// <summary>Shows a number that is kept elsewhere, as a text or by counting to it.</summary>
public abstract class BaseValueNotificationDisplayer : BaseObservationalNotificationDisplayer
{
    /// <summary>Where there is one, the number is shown nowhere else.</summary>
    public CorvantisValueLabel? valueLabel;
    /// <summary>The text on the object when neither is set.</summary>
    public TextLabel? valueText, additionalValueText;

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
        Localization.Changed += WriteAnew;
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        Localization.Changed -= WriteAnew;
    }

    protected override void UpdateValue() => UpdateDisplayedValue(animate: true);

    void WriteAnew() => UpdateDisplayedValue(animate: false);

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
