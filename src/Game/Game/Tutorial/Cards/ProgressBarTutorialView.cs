/*
 * Demonstrates a bar filling up: Build puts the view on the bar itself, OnFirstFrame sets its
 * segments and partial fill, and Animate relies on that setup to fill the rest.
 */
namespace Zorvane.Helpers;

/// <summary>Demonstrates on a tutorial card how a progress bar fills up. Started by the card's animation.</summary>
public sealed class ProgressBarTutorialView : Component
{
    public int[] progressSegments = [15, 40, 45];
    public int startValue = 33;
    public ProgressBarWithDividers progressBar = null!;

    public static SceneObject Build()
    {
        var bar = ProgressBarWithDividers.Build(name: "ProgressBarTutorialView").Add(out ProgressBarTutorialView view);
        view.progressBar = bar.Get<ProgressBarWithDividers>()!;
        return bar;
    }

    protected override void OnFirstFrame()
    {
        progressBar.Init(progressSegments, keepProgress: false);
        progressBar.SetProgress(startValue, animate: false, keepProgress: true);
    }

    /// <summary>
    /// The target is the sum of the segments, here 15 + 40 + 45 = 100, so changing them also moves
    /// the end.
    /// </summary>
    public void Animate() => progressBar.SetProgress(progressSegments.Sum(), animate: true, keepProgress: true);
}
