/// <summary>An element to point at, and the localisation term of its explanation.</summary>
public readonly record struct TooltipStepData(Rectangle TargetRectTransform, string LocalizationKey);

/// <summary>The steps of a hint, in order.</summary>
public class TooltipTutorialData(IReadOnlyList<Rectangle> targets, IReadOnlyList<string> translationKeys)
{
    /// <summary>If there are fewer keys than targets, the last targets have no text.</summary>
    public List<TooltipStepData> Steps { get; } =
        [.. targets.Select((target, i) => new TooltipStepData(target, translationKeys.ElementAtOrDefault(i) ?? ""))];
}
