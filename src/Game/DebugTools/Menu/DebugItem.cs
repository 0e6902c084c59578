using System.Globalization;

namespace Zorvane.Scripts.DebugTools;

/// <summary>
/// A row of the debug menu or the level editor. Its properties determine which controls it has. Use the factory methods
/// to create the common types of row.
/// </summary>
public sealed class DebugItem
{
    public string? Title { get; init; }
    public string? TextValue { get; init; }
    /// <summary>The placeholder of an empty text field.</summary>
    public string Hint { get; init; } = "";
    public ContentKind TextContentType { get; init; }
    public Action? ActionValue { get; init; }
    public Action<float>? SliderActionValue { get; init; }
    public float MinValue { get; init; }
    public float MaxValue { get; init; }
    public float CurrentValue { get; set; }
    public Func<bool>? ToggleGetter { get; init; }
    public Action<bool>? ToggleSetter { get; init; }
    public bool Spacer { get; init; }
    /// <summary>Whether the row is a button that submits the first text field of the page.</summary>
    public bool SendsText { get; init; }
    /// <summary>Whether the row is also visible to players.</summary>
    public bool Public { get; init; }
    public Action<string>? OnTextValueChanged { get; init; }

    public static DebugItem Space(bool isPublic = false) => new() { Spacer = true, Public = isPublic };

    public static DebugItem Heading(string title) => new() { Title = title };

    public static DebugItem Readout(string title, string value, bool isPublic = false) =>
        new() { Title = title, TextValue = value, Public = isPublic };

    public static DebugItem Action(string title, Action action, bool isPublic = false) =>
        new() { Title = title, ActionValue = action, Public = isPublic };

    public static DebugItem Action(string title, string value, Action action, bool isPublic = false) =>
        new() { Title = title, TextValue = value, ActionValue = action, Public = isPublic };

    /// <summary>Creates the submit button for a page with a single text field. The Return key does the same.</summary>
    public static DebugItem Send(string title) => new() { Title = title, SendsText = true };

    /// <summary>
    /// Creates a switch. After each change, it shows the getter's value, because the setter may reject the change.
    /// </summary>
    public static DebugItem Toggle(string title, Func<bool> getter, Action<bool> setter, bool isPublic = false) =>
        new() { Title = title, ToggleGetter = getter, ToggleSetter = setter, Public = isPublic };

    /// <summary>Creates a switch for a persistent option.</summary>
    /// <param name="changed">Called after each change.</param>
    public static DebugItem Toggle(
        string title, PrefsValue<bool> option, Action<bool>? changed = null, bool isPublic = false)
    {
        return Toggle(title, () => option, SetOption, isPublic);

        void SetOption(bool on)
        {
            option.Value = on;
            changed?.Invoke(on);
        }
    }

    /// <param name="fallbackValue">Used if the entered text is not a valid number.</param>
    public static DebugItem Integer(
        string title,
        string value,
        Action<int>? setter = null,
        int fallbackValue = 0,
        bool isPublic = false) => new()
    {
        Title = title,
        TextValue = value,
        TextContentType = ContentKind.Integer,
        OnTextValueChanged = setter is null ? null : text => setter(ParseInt(text, fallbackValue)),
        Public = isPublic,
    };

    /// <inheritdoc cref="Integer(string, string, Action{int}?, int, bool)"/>
    public static DebugItem Integer(
        string title, int value, Action<int>? setter = null, int fallbackValue = 0, bool isPublic = false) =>
        Integer(title, value.ToString(CultureInfo.InvariantCulture), setter, fallbackValue, isPublic);

    /// <summary>
    /// Formats the number in the current culture, because the entered text is parsed in that culture.
    /// </summary>
    /// <inheritdoc cref="Integer(string, string, Action{int}?, int, bool)"/>
    public static DebugItem Float(
        string title,
        float value,
        Action<float>? setter = null,
        float fallbackValue = 0,
        bool isPublic = false) => new()
    {
        Title = title,
        TextValue = value.ToString(CultureInfo.CurrentCulture),
        TextContentType = ContentKind.Decimal,
        OnTextValueChanged = setter is null ? null : text => setter(ParseFloat(text, fallbackValue)),
        Public = isPublic,
    };

    public static DebugItem FloatSlider(
        string title, float currentValue, float minValue, float maxValue, Action<float> setter) => new()
    {
        Title = title,
        TextContentType = ContentKind.Decimal,
        CurrentValue = currentValue,
        MinValue = minValue,
        MaxValue = maxValue,
        SliderActionValue = setter,
    };

    /// <param name="setter">Called with the text when the tester submits it.</param>
    public static DebugItem String(
        string title, string value, Action<string>? setter, string hint = "", bool isPublic = false) =>
        new() { Title = title, TextValue = value, Hint = hint, OnTextValueChanged = setter, Public = isPublic };

    static int ParseInt(string text, int fallback) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    static float ParseFloat(string text, float fallback) => float.TryParse(text, out var number) ? number : fallback;
}
