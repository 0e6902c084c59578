using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class DailyProgressView
{
    /// <summary>Creates a progress bar with slots for the month's four gems.</summary>
    /// <param name="days">Receives the text about the won days, to be placed on the same card.</param>
    public static SceneObject Build(float width, float gemSize, out SceneObject days)
    {
        var view = Box("GemProgress").Size(width, gemSize + 48).Add(out DailyProgressView progress);
        var bar = Progress().Pin(Align.Center).FillWidth().Get(out progress.slider);
        var sockets = Box("Sockets").Fill().Get(out progress.gemSocketContainer);
        var gems = Box("Gems").Fill().Get(out progress.gemContainer);
        var slot = Box("Place").Size(gemSize, gemSize).Hidden().Get(out progress.gemHolderTemplate);
        var line = Box("Line").Size(width - gemSize, gemSize).Pin(Align.Top).Get(out progress.line)
            .With(bar, sockets, gems, slot);

        var won = Text("").Term("Daily/Won").Fitted().Fill().Aligned(Align.Left).Add(out progress.currentDayLabel);
        var invitation = Text("").Term("Daily/Invitation").Fitted().Fill().Aligned(Align.Left);
        progress.hasDays = new() { { Bool.True, won }, { Bool.False, invitation } };
        days = Box("Days").Height(48).With(won, invitation);

        return view.With(line);
    }
}
