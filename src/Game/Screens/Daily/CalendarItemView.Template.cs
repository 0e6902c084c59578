/*
 * Builds the object tree of a day cell and ties its layers to the state fields that ModelUpdated
 * sets. Plates, rims, gem and sparks are created up front, and each state lists the layers to show
 * for each of its values. ModelUpdated plays winClip for a new win, and the clip calls Celebrate
 * on its way. The clip finds its target by object names, so the names given here must match its
 * path.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class CalendarItemView
{
    const float Side = 94;
    const float Corner = 18;

    /// <summary>Animates the gem dropping into place.</summary>
    static readonly Clip winClip = new Clip("Won", 0.8f)
        .Alpha("Day/Won", new(0, 0), new(0.3f, 0), new(0.42f, 1))
        .Scale(
            "Day/Won",
            new(0, 1.9f),
            new(0.3f, 1.9f),
            new(0.55f, 0.92f, Ease.InQuad),
            new(0.7f, 1.04f),
            new(0.8f, 1, Ease.InOutQuad))
        .Call<CalendarItemView>(0.5f, static day => day.Celebrate());

    public ParticleSystem sparks = null!;

    public static CalendarItemView Build()
    {
        var whole = Box("DayCell").Add(out CalendarItemView cell).Add(out cell.motion)
            .Add(out Image area).Add(out cell.button).WithSound(Sounds.Button);
        area.Color = Color.Clear;
        cell.button.Clicked.Wire(cell, static c => c.OnSelectButton());

        var past = Plate(0xF1E9D6);
        var today = Plate(0xD6EEE3);
        var replayable = Rim(0xAFCFC0, width: 3, Side);
        var number = Title("1", Normal).Named("Number").Pin(Align.Center).Get(out cell.dateText);
        var won = BuildWon(cell);
        // The rim is 106 wide around a day of 94, so it stands out by 6 on each side.
        var selected = Rim(0x1F7F70, width: 6, Side + 12);
        var marked = Art(Icons.Check, "Marked").Tinted(Coral).Fill();
        var sparks = Sparks(10).Pin(Align.Center).Get(out cell.sparks);
        var day = Box("Day").Size(Side, Side).Pin(Align.Center);

        // Hidden lists nothing, so the whole day disappears with its number and rims. Future shows
        // the day without the plate for past days.
        cell.dayState = new() { { DayType.Hidden }, { DayType.Available, day, past }, { DayType.Future, day } };
        cell.todayState = new() { { Bool.False }, { Bool.True, today } };
        cell.challengeReplayableState = new() { { Bool.False }, { Bool.True, replayable } };
        cell.selectedState = new() { { Bool.False }, { Bool.True, selected } };
        cell.challengeCompleteState = new() { { Bool.False }, { Bool.True, won } };
        cell.selectedForDebugState = new() { { Bool.False }, { Bool.True, marked } };

        // Later children lie over earlier ones: today's plate covers the past one, and the won
        // plate covers the plain number and brings its own.
        whole.With(day.With(past, today, replayable, number, won, selected, marked, sparks));
        return cell;
    }

    /// <summary>Builds the golden plate with the month's gem that marks a won challenge.</summary>
    static SceneObject BuildWon(CalendarItemView cell)
    {
        var gem = Art(Gems.Of(1), "Gem").Size(68, 68).Pin(Align.Top).Get(out cell.gem);
        var number = Title("1", Small).Named("Number").Pin(Align.Bottom, 0, -2).Get(out cell.completedDateText);
        // The name "Won" inside "Day" forms the path "Day/Won" in winClip. The CanvasGroup lets
        // the clip fade plate, rim, gem and number as one.
        return Box("Won").Fill().Add(out CanvasGroup _)
            .With(Plate(0xFFE6A6), Rim(0xF2B544, width: 4, Side), gem, number);
    }

    /// <summary>
    /// Called by winClip at 0.5 s, just before the gem plate reaches its smallest scale at 0.55 s.
    /// </summary>
    void Celebrate()
    {
        sparks.Play();
        Sounds.Pop.Play();
    }

    static SceneObject Plate(uint color) => Art(Brush.Shared("Plate", color, DrawPlate), "Plate");

    static Sprite DrawPlate(uint color) =>
        Sprite.Draw(Side, Side, canvas => canvas.RoundRect(new(0, 0, Side, Side), Corner, Opaque(color)));

    static SceneObject Rim(uint color, float width, float side)
    {
        var sprite = Brush.Shared(
            "Rim", (color, width, side), static rim => DrawRim(rim.color, rim.width, rim.side));
        return Art(sprite, "Rim").Pin(Align.Center);
    }

    static Sprite DrawRim(uint color, float width, float side)
    {
        // Grows the corner by the rim's overhang to keep it parallel to the plate's: a side of 106
        // gives 18 + 12 / 2 = 24, a side of 94 gives 18.
        var corner = Corner + (side - Side) / 2;
        return Sprite.Draw(side, side, canvas => canvas.Rim(new(0, 0, side, side), corner, width, Opaque(color)));
    }
}
