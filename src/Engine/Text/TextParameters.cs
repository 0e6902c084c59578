using System.Text;

namespace Zorvane.Engine;

/// <summary>
/// Supplies the placeholder values for the <see cref="Localized"/> on the same object. For example, the value named NUM
/// replaces {NUM} in the text.
/// </summary>
public sealed class TextParameters : Component
{
    readonly Dictionary<string, string> values = [];

    /// <summary>
    /// The value of a placeholder. If it is null, the placeholder itself remains visible in the text.
    /// </summary>
    public string? this[string name]
    {
        get => values.GetValueOrDefault(name);
        set
        {
            if (this[name] == value) return;
            if (value is null) values.Remove(name);
            else values[name] = value;
            Get<Localized>()?.Refresh();
        }
    }

    internal string FillIn(string text)
    {
        var result = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            var end = text[i] == '{' ? text.IndexOf('}', i) : -1;
            if (end > 0 && values.TryGetValue(text[(i + 1)..end], out var value))
            {
                result.Append(value);
                i = end;
            }
            else result.Append(text[i]);
        }
        return result.ToString();
    }

    protected internal override void CopyFrom(Component source)
    {
        foreach (var (name, value) in ((TextParameters)source).values) values[name] = value;
    }
}
