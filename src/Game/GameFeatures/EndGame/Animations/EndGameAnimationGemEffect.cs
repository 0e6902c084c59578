using System.Collections;

/// <summary>
/// Opens a flower over a won board, petal by petal. Each petal carries an item that flies in from the goal display.
/// </summary>
public sealed class EndGameAnimationGemEffect : Component
{
    public const string ScoresArea = "ScoresArea";

    public EndGameAnimationGemEffectSegment[] segments = [];
    public float slideFromScoresAreaDuration = 0.5f;
    public float rotationDuration = 1.5f;
    public float delayBetweenOpenings = 0.1f;
    public float delayBeforeClose = 2;
    public float delayBetweenCloses = 0.25f;
    public Ease rotationEase = Ease.Linear;
    public bool clockwise = true;
    /// <summary>
    /// The tag of the object that the items fly out of. If there is none, they appear at their final position.
    /// </summary>
    public string scoresAreaTag = ScoresArea;

    protected override void OnEnabled() => Run(Animate());

    IEnumerator Animate()
    {
        var scoresArea = Scene.FindTagged(scoresAreaTag)?.Rectangle;
        yield return null;

        var finalItemY = segments[0].GemContainer.LocalPosition.Y;
        foreach (var (i, segment) in segments.Index())
        {
            segment.Object.SetActive(true);
            Rotate(segment, i);
            if (scoresArea.Alive()) SlideItem(segment.GemContainer, scoresArea, finalItemY);
            segment.Open();
            Sounds.CountTick(i).Play();
            yield return Wait.Seconds(delayBetweenOpenings);
        }

        yield return Wait.Seconds(delayBeforeClose);

        foreach (var segment in segments)
        {
            segment.Close();
            yield return Wait.Seconds(delayBetweenCloses);
        }
    }

    /// <summary>Rotates a petal to its place in the flower. All petals arrive at the same time.</summary>
    void Rotate(EndGameAnimationGemEffectSegment segment, int index)
    {
        var angle = 360f / segments.Length * (segments.Length - index) * (clockwise ? -1 : 1);
        var duration = rotationDuration - delayBetweenOpenings * index;
        Tweens.Rotate(segment.SegmentRoot, segment.SegmentRoot.RotationZ + angle, duration).Ease(rotationEase);
    }

    void SlideItem(Rectangle item, Rectangle scoresArea, float finalY)
    {
        var startY = Rectangle.ToLocal(scoresArea.WorldCenter).Y;
        item.LocalPosition = new(0, startY, 0);
        Tweens.MoveLocal(item, new(0, finalY, 0), slideFromScoresAreaDuration);
    }
}
