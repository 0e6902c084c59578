/*
 * Checks by label colour how the validator judges the text of a number field: ink for an allowed
 * number, coral for one that is not, including text such as "two" that is no number.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class NumberValidatorTests : GameTest
{
    [Theory]
    [InlineData("0", NumberValueType.Positive, false, false)]
    [InlineData("0", NumberValueType.Positive, true, true)]
    [InlineData("-1", NumberValueType.Positive, true, false)]
    [InlineData("-1", NumberValueType.Negative, true, true)]
    [InlineData("2", NumberValueType.Positive, false, true)]
    [InlineData("two", NumberValueType.Positive, true, false)]
    public void The_validator_highlights_numbers_that_are_not_allowed(
        string text, NumberValueType type, bool allowsZero, bool isValid)
    {
        var entry = Look.Entry("").Add(out IntInputFieldValueValidator validator);
        var field = entry.Get<TextField>()!;
        validator.inputField = field;
        validator.colorChangeTargets = [field.Label!];
        validator.validNumberValueType = type;
        validator.allowZeroValue = allowsZero;

        // The text and the settings are in place before the entry joins the scene. No frame runs
        // afterwards, so the colour has to be right at once.
        field.SetSilently(text);
        entry.SetParent(Scene.Root);

        Assert.Equal(isValid ? Look.Ink : Look.Coral, field.Label!.FaceColor);
    }
}
