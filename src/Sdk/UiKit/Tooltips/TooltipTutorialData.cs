/// <summary>A thing to press and the term of what is said about it.</summary>
public readonly record struct TooltipStepData(Rectangle TargetRectTransform, string LocalizationKey);

/// <summary>What a pointing hand shows, one after the other.</summary>
public class TooltipTutorialData(IReadOnlyList<Rectangle> targets, IReadOnlyList<string> translationKeys)
{
    /// <summary>Targets beyond the last key have no text.</summary>
    public List<TooltipStepData> Steps { get; } =
        [.. targets.Select((target, i) => new TooltipStepData(target, translationKeys.ElementAtOrDefault(i) ?? ""))];
}
