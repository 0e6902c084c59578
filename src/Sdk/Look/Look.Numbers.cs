namespace Zorvane.Scripts;

// Animated numbers.
public static partial class Look
{
    static readonly Clip gainOff = new Clip("Off", 0).Alpha("Text", new ClipKey(0, 0));

    static readonly Clip gainOpen = new Clip("Open", 0.15f)
        .Alpha("Text", new ClipKey(0.15f, 1))
        .Y("Text", new(0, -18), new(0.15f, 0));

    static readonly Clip gainClose = new Clip("Close", 0.9f)
        .Alpha("Text", new(0.6f, 1), new(0.9f, 0))
        .Y("Text", new(0.6f, 0), new(0.9f, 18));

    /// <summary>
    /// Turns the first text on the object or its descendants into a number that can count up or down to a new value.
    /// The difference can be shown below it.
    /// </summary>
    public static SceneObject Counting(this SceneObject o, bool showsGain = false)
    {
        var text = Part<TextLabel>(o).Object.Add(out CorvantisValueLabel number);
        number.useCommaSeparatorFormat = true;
        if (showsGain) text.With(Gain().Pin(Align.Bottom, 0, -78).Get(out number.notificationLabel));
        return o;
    }

    static SceneObject Gain()
    {
        var gain = Box("Gain").Size(0, 54).Add(out CorvantisValueNotificationLabel label);
        var text = Title("+0", Normal).Named("Text").Pin(Align.Center).Get(out label.label);
        label.offAnimation = gainOff;
        label.openAnimation = gainOpen;
        label.closeAnimation = gainClose;
        label.positiveColour = Leaf;
        label.negativeColour = Coral;
        return gain.With(text);
    }
}
