/// <summary>One petal of the flower that opens over a won board, with a collected item or a star on it.</summary>
public sealed class EndGameAnimationGemEffectSegment : Component
{
    public ClipPlayer animationComponent = null!;
    public Clip openAnimation = null!;
    public Clip closeAnimation = null!;
    /// <summary>The petal's root, which rotates around the centre of the flower.</summary>
    public Rectangle SegmentRoot = null!;
    public Rectangle GemContainer = null!;

    public void Open() => animationComponent.Play(openAnimation);
    public void Close() => animationComponent.Play(closeAnimation);
}
