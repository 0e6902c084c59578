using System.Collections;

/// <summary>Moves the collected gems from the goal display onto the board, where they unfold into a flower, petal by petal.</summary>
public sealed class EndGameAnimationGemEffect : Component
{
    public const string ScoresArea = "ScoresArea";

    public EndGameAnimationGemEffectSegment[] segments = [];
    public float slideFromScoresAreaDuration = 0.5f, rotationDuration = 1.5f;
    public float delayBetweenOpenings = 0.1f, delayBeforeClose = 2, delayBetweenCloses = 0.25f;
    public Ease rotationEase = Ease.Linear;
    public bool clockwise = true;
    /// <summary>The tag of the scene object the gems fly out of. If there is no such object, they appear at their final position.</summary>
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
