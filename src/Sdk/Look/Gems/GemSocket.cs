using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.BundleObject;

/// <summary>The empty socket of a gem that has not been won yet, with the number of days needed to win it.</summary>
public sealed class GemSocket : Component
{
    public Image socket = null!;
    /// <summary>The label with the word for "wins". Its text also contains the number, but at size 0.</summary>
    public TextParameters dayLabel = null!;
    public TextLabel dayValueLabel = null!;

    internal static GemSocket Build()
    {
        Box("GemSocket").Fill().Add(out GemSocket socket).With(
            Box("Socket").Fill().Add(out socket.socket!),
            Text("", Small).Get(out socket.dayValueLabel!).Pin(Align.Center, 0, 6),
            Note("", Small).Term("Gems/Days").Add(out socket.dayLabel!).Pin(Align.Bottom, 0, -36));
        socket.socket.TakesHits = false;
        socket.socket.PreserveAspect = true;
        return socket;
    }

    public void Initialize(GemShapeConfig shape, int targetDay)
    {
        var day = targetDay.ToString(CultureInfo.InvariantCulture);
        dayLabel["NUM"] = $"<size=0>{day}</size>";
        socket.Sprite = shape.socket;
        dayValueLabel.Text = day;
    }
}
