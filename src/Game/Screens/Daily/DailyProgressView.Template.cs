using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyProgressView
{
    /// <summary>Four places for gems along a bar, below a line that tells the days won.</summary>
    public static SceneObject Build(float width, float gemSize)
    {
        var view = Box("GemProgress").Size(width, gemSize + 108).Add(out DailyProgressView progress).With(
            Box("Days").Size(width, 48).Pin(Align.Top).With(
                Text("").Term("Daily/Won").Fitted().Fill().Aligned(Align.Left).Add(out progress.currentDayLabel).Get(out SceneObject won),
                Text("").Term("Daily/Invitation").Fitted().Fill().Aligned(Align.Left).Get(out SceneObject invitation)),
            Box("Line").Size(width - gemSize, gemSize).Pin(Align.Top, 0, 60).Get(out progress.line).With(
                Progress().Pin(Align.Center).FillWidth().Get(out progress.slider),
                Box("Sockets").Fill().Get(out progress.gemSocketContainer),
                Box("Gems").Fill().Get(out progress.gemContainer),
                Box("Place").Size(gemSize, gemSize).Hidden().Get(out progress.gemHolderTemplate)));
        progress.hasDays = new() { { Bool.True, won }, { Bool.False, invitation } };
        return view;
    }
}
