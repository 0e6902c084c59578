using System.Collections;
using System.Globalization;

namespace Corvantis.UI;

/// <summary>Shows a number and counts to the next one.</summary>
[Requires(typeof(TextLabel))]
public sealed class CorvantisValueLabel : Component
{
    /// <summary>Shows what is gained or lost while the label counts.</summary>
    public CorvantisValueNotificationLabel? notificationLabel;
    /// <summary>The seconds of a count.</summary>
    public float duration = 0.2f;
    /// <summary>The seconds that a count waits before it begins.</summary>
    public float delay;
    /// <summary>The first picture of a count shows that it counts already.</summary>
    public bool answersAtOnce;
    public bool useCommaSeparatorFormat;
    /// <summary>Gives all digits one width, and the separators another; both in parts of the type's size.</summary>
    public bool monospaceFont;
    public float monospaceWidth, commaSeparatorMonospaceWidth;
    /// <summary>Another number is shown.</summary>
    public readonly WiredEvent onValueChanged = new();

    long? previousValue;
    long initialValue, startingValue, currentValue, targetValue;
    float elapsedTime;
    bool isUpdating;

    /// <summary>The number that the player sees now.</summary>
    public long Shown => currentValue;
    public TextLabel Label => field ??= Get<TextLabel>()!;

    /// <summary>Shows a number, or counts to it if the label can be seen.</summary>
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

    /// <summary>Ends a count at once.</summary>
    public void SetTargetValue()
    {
        startingValue = currentValue = targetValue;
        UpdateText();
    }

    protected override void OnCreated() => Localization.Changed += WriteAnew;

    protected override void OnDestroyed() => Localization.Changed -= WriteAnew;

    /// <summary>A count that the label was switched off in is over.</summary>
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
            var seconds = answersAtOnce ? Math.Min(elapsedTime + Time.Delta, duration) : elapsedTime;
            var way = (double)(Math.Max(seconds, 0) / duration) * (targetValue - startingValue);
            currentValue = startingValue + (answersAtOnce ? Math.Sign(way) * (long)Math.Ceiling(Math.Abs(way)) : (long)Math.Floor(way));
            UpdateText();
            elapsedTime += Time.Delta;
            yield return null;
        }
        if (notificationLabel.Alive()) notificationLabel.HideValue();
        yield return null;
        SetTargetValue();
        isUpdating = false;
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
            text = Cell(monospaceWidth) + text.Replace(separator, Cell(commaSeparatorMonospaceWidth) + separator + Cell(monospaceWidth));
        }
        Label.Text = text;
    }

    void WriteAnew()
    {
        if (previousValue is not null) Write();
    }

    static string Cell(float width) => string.Create(CultureInfo.InvariantCulture, $"<mspace={width}em>");
}
