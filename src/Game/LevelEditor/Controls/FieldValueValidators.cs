using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Colours parts of a field while its value is none that counts. It keeps no value from being typed.</summary>
public abstract class BaseFieldValueValidator : Component
{
    public Graphic[] colorChangeTargets = [];
    public Color invalidColor = Look.Coral;

    Color[] ownColors = [];
    bool wasValid = true;

    protected abstract bool IsValid();

    protected override void OnCreated()
    {
        ownColors = Array.ConvertAll(colorChangeTargets, static target => target is TextLabel text ? text.FaceColor : target.Color);
        Validate();
    }

    protected void Validate()
    {
        if (IsValid() == wasValid) return;
        wasValid = !wasValid;
        for (var i = 0; i < colorChangeTargets.Length; i++) colorChangeTargets[i].Object.Tinted(wasValid ? ownColors[i] : invalidColor);
    }
}

/// <summary>Which numbers count. Zero has a switch of its own.</summary>
public enum NumberValueType { Positive, Negative, Any }

/// <summary>Tells whether a field holds a number of the wanted kind.</summary>
public abstract class BaseNumberInputFieldValueValidator : BaseFieldValueValidator
{
    public TextField inputField = null!;
    public NumberValueType validNumberValueType;
    public bool allowZeroValue = true;

    /// <summary>Null for what is no number.</summary>
    protected abstract float? Parse(string text);

    protected override bool IsValid() => Parse(inputField.Text) is { } number
        && (number == 0 ? allowZeroValue : validNumberValueType switch
        {
            NumberValueType.Positive => number > 0,
            NumberValueType.Negative => number < 0,
            _ => true,
        });

    protected override void OnCreated()
    {
        base.OnCreated();
        inputField.Changed.Add(OnTextChanged);
    }

    protected override void OnDestroyed() => inputField.Changed.Remove(OnTextChanged);

    void OnTextChanged(string text) => Validate();
}

public sealed class IntInputFieldValueValidator : BaseNumberInputFieldValueValidator
{
    protected override float? Parse(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}

public sealed class FloatInputFieldValueValidator : BaseNumberInputFieldValueValidator
{
    /// <summary>A comma in the place of a point, or the other way round, is no number: it would make ten times as much of it.</summary>
    public static bool TryParse(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.CurrentCulture, out number) && float.IsFinite(number);

    protected override float? Parse(string text) => TryParse(text, out var number) ? number : null;
}
