using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyChallengeWidget
{
    /// <summary>Stands in the place of the button once the day is won.</summary>
    public static SceneObject BuildDone(out TimerView nextChallenge) => Row(
        Art(Icons.Check).Tinted(Leaf).Size(72, 72),
        Column(
            Title("Won today", Medium).Term("Daily/Done"),
            Row(Text("The next one:").Term("Daily/Next"), TimerView.Build().Get(out nextChallenge)).AsRow(spacing: 12)
        ).AsColumn(spacing: 0, align: Align.Left)).Named("Done");
}
