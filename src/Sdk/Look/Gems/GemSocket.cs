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
        var root = Box("GemSocket").Fill().Add(out GemSocket gemSocket);

        var picture = Box("Socket").Fill().Add(out gemSocket.socket!);
        gemSocket.socket.TakesHits = false;
        gemSocket.socket.PreserveAspect = true;

        var dayValue = Text("", Small).Get(out gemSocket.dayValueLabel!).Pin(Align.Center, 0, 6);
        var dayLabel = Note("", Small).Term("Gems/Days").Add(out gemSocket.dayLabel!).Pin(Align.Bottom, 0, -36);

        root.With(picture, dayValue, dayLabel);
        return gemSocket;
    }

    public void Initialize(GemShapeConfig shape, int targetDay)
    {
        var day = targetDay.ToString(CultureInfo.InvariantCulture);
        dayLabel["NUM"] = $"<size=0>{day}</size>";
        socket.Sprite = shape.socket;
        dayValueLabel.Text = day;
    }
}
