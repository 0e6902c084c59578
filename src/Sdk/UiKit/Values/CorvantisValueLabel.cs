using System.Collections;
using System.Globalization;

namespace Corvantis.UI;

/// <summary>Displays a number and can count up or down to a new one.</summary>
[Requires(typeof(TextLabel))]
public sealed class CorvantisValueLabel : Component
{
    /// <summary>An optional label that displays the difference while this one is counting.</summary>
    public CorvantisValueNotificationLabel? notificationLabel;
    /// <summary>The duration of the count in seconds.</summary>
    public float duration = 0.2f;
    /// <summary>The delay before the count starts, in seconds.</summary>
    public float delay;
    /// <summary>Whether the number starts to change in the first frame of a count.</summary>
    public bool startsImmediately;
    public bool useCommaSeparatorFormat;
    /// <summary>Whether all digits have the same width.</summary>
    public bool monospaceFont;
    /// <summary>The width of a digit in a monospaced number, relative to the font size.</summary>
    public float monospaceWidth;
    /// <summary>The width of a separator in a monospaced number, relative to the font size.</summary>
    public float commaSeparatorMonospaceWidth;
    /// <summary>Raised when the displayed number changes, but not for the first number.</summary>
    public readonly WiredEvent onValueChanged = new();

    long? previousValue;
    /// <summary>The number from which <see cref="notificationLabel"/> displays the difference.</summary>
    long initialValue;
    /// <summary>The number from which the label counts to <see cref="targetValue"/>.</summary>
    long startingValue;
    long currentValue;
    long targetValue;
    float elapsedTime;
    bool isUpdating;

    /// <summary>The number that is currently displayed.</summary>
    public long DisplayedNumber => currentValue;
    public TextLabel Label => field ??= Get<TextLabel>()!;

    /// <summary>
    /// Sets the number. With <paramref name="animate"/>, the label counts up or down to it if it is visible.
    /// </summary>
    public void SetValue(long value, bool animate)
    {
        targetValue = value;
        startingValue = currentValue;
        if (!animate || !Object.ActiveInHierarchy)
        {
            SetTargetValue();
            return;
        }

        if (notificationLabel.Alive())
        {
            if (!isUpdating) initialValue = startingValue;
            notificationLabel.ShowValue(targetValue - initialValue);
        }

        elapsedTime = -delay;
        if (!isUpdating) Run(Count());
    }

    /// <summary>Displays the final number immediately.</summary>
    public void SetTargetValue()
    {
        currentValue = targetValue;
        startingValue = targetValue;
        UpdateText();
    }

    protected override void OnCreated() => Localization.Changed += RefreshText;

    protected override void OnDestroyed() => Localization.Changed -= RefreshText;

    /// <summary>Finishes a count that was interrupted when the label was disabled.</summary>
    protected override void OnEnabled()
    {
        if (!isUpdating) return;

        isUpdating = false;
        StopAll();
        SetTargetValue();
        if (notificationLabel.Alive()) notificationLabel.HideValue();
    }

    IEnumerator Count()
    {
        isUpdating = true;
        while (elapsedTime < duration)
        {
            currentValue = startingValue + GetChange();
            UpdateText();
            elapsedTime += Time.Delta;
            yield return null;
        }

        if (notificationLabel.Alive()) notificationLabel.HideValue();
        yield return null;
        SetTargetValue();
        isUpdating = false;
    }

    /// <summary>Returns how far the number has changed since the start of the count.</summary>
    long GetChange()
    {
        var seconds = startsImmediately ? Math.Min(elapsedTime + Time.Delta, duration) : elapsedTime;
        var progress = Math.Max(seconds, 0) / duration;
        var change = (double)progress * (targetValue - startingValue);
        if (!startsImmediately) return (long)Math.Floor(change);

        // Round away from zero, so that the number already changes in the first frame.
        return Math.Sign(change) * (long)Math.Ceiling(Math.Abs(change));
    }

    void UpdateText()
    {
        if (previousValue == currentValue) return;

        Write();
        var isFirst = previousValue is null;
        previousValue = currentValue;
        if (!isFirst) onValueChanged.Invoke();
    }

    void Write()
    {
        var culture = Localization.Current.Culture;
        var text = currentValue.ToString(useCommaSeparatorFormat ? "n0" : "d", culture);
        if (monospaceFont)
        {
            var separator = culture.NumberFormat.NumberGroupSeparator;
            var separatorCell = Cell(commaSeparatorMonospaceWidth) + separator + Cell(monospaceWidth);
            text = Cell(monospaceWidth) + text.Replace(separator, separatorCell);
        }
        Label.Text = text;
    }

    void RefreshText()
    {
        if (previousValue is not null) Write();
    }

    static string Cell(float width) => string.Create(CultureInfo.InvariantCulture, $"<mspace={width}em>");
}
