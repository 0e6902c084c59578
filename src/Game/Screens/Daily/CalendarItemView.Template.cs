using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CalendarItemView
{
    const float Side = 94;

    /// <summary>Animates the gem dropping into place.</summary>
    static readonly Clip winClip = new Clip("Won", 0.8f)
        .Alpha("Day/Won", new(0, 0), new(0.3f, 0), new(0.42f, 1))
        .Scale("Day/Won", new(0, 1.9f), new(0.3f, 1.9f), new(0.55f, 0.92f, Ease.InQuad), new(0.7f, 1.04f), new(0.8f, 1, Ease.InOutQuad))
        .Call<CalendarItemView>(0.5f, static day => day.Celebrate());

    public ParticleSystem sparks = null!;

    public static CalendarItemView Build()
    {
        Box("DayCell").Add(out CalendarItemView cell).Add(out cell.motion)
            .Add(out Image area).Add(out cell.button).WithSound(Sounds.Button).With(
                Box("Day").Size(Side, Side).Pin(Align.Center).Get(out SceneObject day).With(
                    Plate(0xF1E9D6).Get(out SceneObject past),
                    Plate(0xD6EEE3).Get(out SceneObject today),
                    Rim(0xAFCFC0, 3, Side).Get(out SceneObject replayable),
                    Title("1", Normal).Named("Number").Pin(Align.Center).Get(out cell.dateText),
                    Box("Won").Fill().Add(out CanvasGroup _).Get(out SceneObject won).With(
                        Plate(0xFFE6A6), Rim(0xF2B544, 4, Side),
                        Art(Gems.Of(1), "Gem").Size(68, 68).Pin(Align.Top, 0, 0).Get(out cell.gem),
                        Title("1", Small).Named("Number").Pin(Align.Bottom, 0, -2).Get(out cell.completedDateText)),
                    Rim(0x1F7F70, 6, Side + 12).Get(out SceneObject selected),
                    Art(Icons.Check, "Marked").Tinted(Coral).Fill().Get(out SceneObject marked),
                    Sparks(10).Pin(Align.Center).Get(out cell.sparks)));
        area.Color = Color.Clear;
        cell.button.Clicked.Wire(cell, static c => c.OnSelectButton());
        cell.dayState = new() { DayType.Hidden, { DayType.Available, day, past }, { DayType.Future, day } };
        cell.todayState = new() { { Bool.False }, { Bool.True, today } };
        cell.challengeReplayableState = new() { { Bool.False }, { Bool.True, replayable } };
        cell.selectedState = new() { { Bool.False }, { Bool.True, selected } };
        cell.challengeCompleteState = new() { { Bool.False }, { Bool.True, won } };
        cell.selectedForDebugState = new() { { Bool.False }, { Bool.True, marked } };
        return cell;
    }

    void Celebrate()
    {
        sparks.Play();
        Sounds.Pop.Play();
    }

    static SceneObject Plate(uint color) => Art(Brush.Shared("Plate", () =>
        Sprite.Draw(Side, Side, canvas => canvas.RoundRect(new(0, 0, Side, Side), 18, Opaque(color))), (int)color), "Plate");

    static SceneObject Rim(uint color, float width, float side) => Art(Brush.Shared("Rim", () => Sprite.Draw(side, side, canvas =>
        canvas.Rim(new(0, 0, side, side), 18 + (side - Side) / 2, width, Opaque(color))), (int)color), "Rim").Pin(Align.Center);
}
