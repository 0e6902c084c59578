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

    /// <summary>The displayed number, or null if none has been set yet.</summary>
    long? shownValue;
    long targetValue;
    /// <summary>The number from which <see cref="notificationLabel"/> displays the difference.</summary>
    long initialValue;
    /// <summary>The count in progress. Stays set if hiding the label interrupts it.</summary>
    Routine? counting;

    /// <summary>The number that is currently displayed.</summary>
    public long DisplayedNumber => shownValue ?? 0;
    public TextLabel Label => field ??= Get<TextLabel>()!;

    /// <summary>
    /// Sets the number. With <paramref name="animate"/>, the label counts up or down to it if it is visible.
    /// </summary>
    public void SetValue(long value, bool animate)
    {
        targetValue = value;
        if (!animate || !Object.ActiveInHierarchy)
        {
            SetTargetValue();
            return;
        }

        if (notificationLabel.Alive())
        {
            // A new target during a count adds to the displayed difference.
            if (counting is null) initialValue = DisplayedNumber;
            notificationLabel.ShowValue(targetValue - initialValue);
        }

        Stop(counting);
        counting = Run(Count(from: DisplayedNumber));
    }

    /// <summary>Displays the target immediately, without counting further.</summary>
    public void SetTargetValue()
    {
        if (counting is not null)
        {
            Stop(counting);
            counting = null;
            if (notificationLabel.Alive()) notificationLabel.HideValue();
        }
        Show(targetValue);
    }

    protected override void OnCreated() => Localization.Changed += RefreshText;

    protected override void OnDestroyed() => Localization.Changed -= RefreshText;

    /// <summary>Finishes a count that was interrupted when the label was hidden.</summary>
    protected override void OnEnabled()
    {
        if (counting is not null) SetTargetValue();
    }

    IEnumerator Count(long from)
    {
        var wholeChange = targetValue - from;
        var elapsed = -delay;
        while (elapsed < duration)
        {
            Show(from + GetChange(elapsed, wholeChange));
            elapsed += Time.Delta;
            yield return null;
        }

        if (notificationLabel.Alive()) notificationLabel.HideValue();
        yield return null;
        counting = null;
        Show(targetValue);
    }

    /// <summary>
    /// Returns the part of the whole change that is due after the elapsed time, which is negative during the delay.
    /// </summary>
    long GetChange(float elapsed, long wholeChange)
    {
        var seconds = startsImmediately ? Math.Min(elapsed + Time.Delta, duration) : elapsed;
        var progress = Math.Max(seconds, 0) / duration;
        var change = (double)progress * wholeChange;
        if (!startsImmediately) return (long)Math.Floor(change);

        // Round away from zero, so that the number already changes in the first frame.
        return Math.Sign(change) * (long)Math.Ceiling(Math.Abs(change));
    }

    void Show(long value)
    {
        if (shownValue == value) return;

        var isFirst = shownValue is null;
        shownValue = value;
        WriteText();
        if (!isFirst) onValueChanged.Invoke();
    }

    void WriteText()
    {
        var culture = Localization.Current.Culture;
        var text = DisplayedNumber.ToString(useCommaSeparatorFormat ? "n0" : "d", culture);
        if (monospaceFont)
        {
            var separator = culture.NumberFormat.NumberGroupSeparator;
            var digitTag = MonospaceTag(monospaceWidth);
            var separatorTag = MonospaceTag(commaSeparatorMonospaceWidth);
            text = digitTag + text.Replace(separator, separatorTag + separator + digitTag);
        }
        Label.Text = text;
    }

    void RefreshText()
    {
        if (shownValue is not null) WriteText();
    }

    /// <summary>Returns the tag that gives all following characters the same width.</summary>
    static string MonospaceTag(float width) =>
        string.Create(CultureInfo.InvariantCulture, $"<mspace={width}em>");
}
