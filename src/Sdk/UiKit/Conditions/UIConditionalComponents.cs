using static UIActionOnCondition;

/// <summary>A condition that is tested on one or more elements.</summary>
public sealed class UIConditionalComponents
{
    public Condition condition;
    public List<Rectangle> uiObjects = [];
    /// <summary>Whether all elements must meet the condition; otherwise one is enough.</summary>
    public bool allShouldBeTrue;
    public EqualityType equalityTest;
    /// <summary>The aspect ratio (width / height) to compare with.</summary>
    public float ratioThreshold;

    public bool HasInit => uiObjects.Count > 0 && condition != Condition.None;

    internal bool Holds()
    {
        if (!HasInit) return false;

        foreach (var element in uiObjects)
        {
            var passes = Passes(element);
            if (allShouldBeTrue && !passes) return false;
            if (!allShouldBeTrue && passes) return true;
        }
        return allShouldBeTrue;
    }

    /// <summary>Returns whether an element meets the condition. Destroyed elements never do.</summary>
    bool Passes(Rectangle element) => element.Object.Alive() && condition switch
    {
        Condition.IsEnabled => element.Object.ActiveSelf,
        Condition.HasChangedRatio => Compare(element.Size.X / element.Size.Y),
        _ => false,
    };

    bool Compare(float ratio) => equalityTest switch
    {
        EqualityType.Equal => Maths.IsClose(ratio, ratioThreshold),
        EqualityType.Less => ratio < ratioThreshold,
        _ => ratio > ratioThreshold,
    };
}
