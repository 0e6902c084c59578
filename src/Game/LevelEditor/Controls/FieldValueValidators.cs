using System.Globalization;

namespace Zorvane.Scripts.LevelEditor;

/// <summary>Highlights parts of a field while its value is invalid. Does not prevent invalid input.</summary>
public abstract class BaseFieldValueValidator : Component
{
    public Graphic[] colorChangeTargets = [];
    public Color invalidColor = Look.Coral;

    Color[] normalColors = [];
    bool wasValid = true;

    protected abstract bool IsValid();

    protected override void OnCreated()
    {
        normalColors = Array.ConvertAll(colorChangeTargets, GetColor);
        Validate();
    }

    protected void Validate()
    {
        var isValid = IsValid();
        if (isValid == wasValid) return;

        wasValid = isValid;
        for (var i = 0; i < colorChangeTargets.Length; i++)
        {
            var color = isValid ? normalColors[i] : invalidColor;
            colorChangeTargets[i].Object.Tinted(color);
        }
    }

    static Color GetColor(Graphic target) => target is TextLabel text ? text.FaceColor : target.Color;
}

/// <summary>Which numbers are valid. Whether 0 is valid is configured separately.</summary>
public enum NumberValueType { Positive, Negative, Any }

/// <summary>Checks whether a text field contains a valid number.</summary>
public abstract class BaseNumberInputFieldValueValidator : BaseFieldValueValidator
{
    public TextField inputField = null!;
    public NumberValueType validNumberValueType;
    public bool allowZeroValue = true;

    /// <summary>Returns the entered number, or null if the text cannot be parsed.</summary>
    protected abstract float? Parse(string text);

    protected override bool IsValid()
    {
        var number = Parse(inputField.Text);
        if (number is null) return false;
        if (number == 0) return allowZeroValue;

        return validNumberValueType switch
        {
            NumberValueType.Positive => number > 0,
            NumberValueType.Negative => number < 0,
            _ => true,
        };
    }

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
    protected override float? Parse(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}

public sealed class FloatInputFieldValueValidator : BaseNumberInputFieldValueValidator
{
    /// <summary>
    /// Parses a number. Rejects thousands separators, because "1,5" would otherwise be read as 15 in some cultures.
    /// </summary>
    public static bool TryParse(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.CurrentCulture, out number) && float.IsFinite(number);

    protected override float? Parse(string text) => TryParse(text, out var number) ? number : null;
}
