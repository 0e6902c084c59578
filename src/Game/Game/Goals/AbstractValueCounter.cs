/*
 * Keeps a value and its target and writes both into an optional label through a format mask, with
 * SetValue and Increase ending in Refresh.
 */
using System.Globalization;

namespace Zorvane.Scripts.Game;

/// <summary>Shows a value next to its target, such as "3/10".</summary>
public abstract class AbstractValueCounter : Component
{
    public TextLabel? counterText;
    public string mask = "{0}/{1}";
    /// <summary>Whether to show the remaining amount instead of the target.</summary>
    public bool invertedCounter;

    public int Value { get; set; }
    public int TargetValue { get; set; }
    public string CounterText => counterText.Alive() ? counterText.Text : "";

    public void SetValue(int value, int? target = null)
    {
        Value = value;
        // Without a new target, the previous one stays.
        TargetValue = target ?? TargetValue;
        Refresh();
    }

    public virtual void Increase(int count) => SetValue(Value + count);

    public virtual void Refresh()
    {
        // Clamping needs a target of at least 0, or Math.Clamp throws.
        var target = invertedCounter ? Math.Clamp(TargetValue - Value, 0, TargetValue) : TargetValue;
        if (!counterText.Alive()) return;

        // Caps just the shown number: 12 of 10 reads "10/10", or "10/0" when inverted, while Value
        // stays 12.
        var value = Math.Min(Value, TargetValue);
        counterText.Text = string.Format(CultureInfo.InvariantCulture, mask, value, target);
    }

    public void SetEmptyView()
    {
        if (counterText.Alive()) counterText.Text = "";
    }
}
