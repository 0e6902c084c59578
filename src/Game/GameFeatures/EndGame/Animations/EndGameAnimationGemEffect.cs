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
        var origin = Scene.FindTagged(scoresAreaTag)?.Rectangle;
        yield return null;
        var rest = segments[0].GemContainer.LocalPosition.Y;
        foreach (var (i, segment) in segments.Index())
        {
            segment.Object.SetActive(true);
            var turn = 360f / segments.Length * (segments.Length - i) * (clockwise ? -1 : 1);
            Tweens.Rotate(segment.SegmentRoot, segment.SegmentRoot.RotationZ + turn, rotationDuration - delayBetweenOpenings * i)
                .Ease(rotationEase);
            if (origin.Alive())
            {
                segment.GemContainer.LocalPosition = new(0, Rectangle.ToLocal(origin.WorldCenter).Y, 0);
                Tweens.MoveLocal(segment.GemContainer, new(0, rest, 0), slideFromScoresAreaDuration);
            }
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
}
