/*
 * Checks debug gestures, the link to the system settings and the support email. The gesture tests
 * feed pointer movements through InputFeed and advance the game frame by frame, because the
 * detector sees only what has happened by a frame. CreateDetector() registers known gestures that
 * report to the detected list, and Draw() turns directions into strokes by way of VectorOf(). The
 * link tests replace WebLinks.OverrideHandler to capture the link that would be opened.
 */
using System.Numerics;
using static Corvantis.GestureDirection;

namespace Zorvane.Game.Tests;

public sealed class DeviceServiceTests : GameTest
{
    /// <summary>
    /// Names of the recognised gestures in order of detection. xUnit creates a new instance for
    /// each test case, so the list starts empty.
    /// </summary>
    readonly List<string> detected = [];

    /// <summary>Creates a detector that knows a few gestures. By default, it is off.</summary>
    DebugGesturesDetector CreateDetector()
    {
        var detector = SceneObject.Create("Gestures").Add<DebugGesturesDetector>();
        detector.GestureSymbolDetected += detected.Add;
        detector.AddGestureSymbol("right, left", Right, Left);
        // Has the directions of the gesture before it. If both were reported, SingleOrDefault()
        // would throw and the exact list comparisons would fail, so these tests also require that
        // the one added first wins.
        detector.AddGestureSymbol("the same again", Right, Left);
        detector.AddGestureSymbol("round", UpRight, Right, DownRight, Down, DownLeft, Left, UpLeft);
        detector.AddGestureSymbol("right", Right);
        return detector;
    }

    /// <summary>
    /// Equal directions in a row count as one, so Right, Right, Left is "right, left". Right, Left,
    /// Right matches nothing, although it begins with a known gesture.
    /// </summary>
    [Theory]
    [InlineData(new[] { Right, Right, Left }, "right, left")]
    [InlineData(new[] { Right, Left, Right }, null)]
    [InlineData(new[] { UpRight, Right, DownRight, Down, DownLeft, Left, UpLeft }, "round")]
    [InlineData(new GestureDirection[0], null)]
    public void Gestures_are_recognised_by_the_directions_of_their_strokes(GestureDirection[] strokes, string? gesture)
    {
        CreateDetector().DetectGestures = true;
        Draw(strokes);
        Assert.Equal(gesture, detected.SingleOrDefault());
    }

    [Fact]
    public void An_unknown_gesture_does_not_affect_the_next_one()
    {
        CreateDetector().DetectGestures = true;
        Draw(Right, Left, Right);
        Draw(Right, Left);
        Assert.Equal(["right, left"], detected);
    }

    [Fact]
    public void Gestures_are_ignored_by_default()
    {
        CreateDetector();
        Draw(Right, Left);
        Assert.Empty(detected);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(200, false)]
    public void Gestures_drawn_too_slowly_are_ignored(int frames, bool isDetected)
    {
        CreateDetector().DetectGestures = true;
        InputFeed.Move(new(0, Screen.Height / 2));
        InputFeed.Press();
        // One step is made per frame, so the number of frames sets the duration while the path
        // stays the same. The loop includes the last value, at which the pointer reaches the
        // middle of the screen.
        for (var frame = 0; frame <= frames; frame++)
        {
            Host.Frame();
            InputFeed.Move(new(Screen.Width / 2 * frame / frames, Screen.Height / 2));
        }
        InputFeed.Release();
        Host.Frame();
        Assert.Equal(isDetected ? ["right"] : [], detected);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_testers_can_use_debug_gestures(bool isTester)
    {
        Program.BuiltInServer.TreatsAllAsTesters = isTester;
        Program.Start();
        Player.Click("Play");

        var dealt = Player.Game.figureControllers[0].FigureItem;
        Draw(Right, Left, Right, Left);   // deals other figures
        Host.Run(1);
        // The figure must change for testers and stay the same for others, so a single comparison
        // covers both cases.
        Assert.Equal(isTester, dealt != Player.Game.figureControllers[0].FigureItem);
        AssertNothingFailed();
    }

    /// <summary>Draws strokes that each end where the next one begins, starting in the middle of the screen.</summary>
    void Draw(params GestureDirection[] strokes)
    {
        var position = new Vector2(Screen.Width, Screen.Height) / 2;
        InputFeed.Move(position);
        InputFeed.Press();
        Host.Frame();

        foreach (var direction in strokes)
        {
            // On a screen 540 wide a step is 135 along each axis, so two steps to the right lead
            // from 270 to the edge at 540.
            position += VectorOf(direction) * Screen.Width / 4;
            InputFeed.Move(position);
            Host.Frame();
        }

        // At a width of 540 this is 90 upwards, compared with 135 for a stroke. If it counted, Up
        // would be appended to the drawing and the expected gestures would no longer match.
        InputFeed.Move(position + new Vector2(0, Screen.Width / 6f));   // too short to be a stroke
        Host.Frame();
        InputFeed.Release();
        Host.Frame();
    }

    /// <summary>
    /// Y grows upwards. The last arm serves DownRight and any value not listed.
    /// </summary>
    static Vector2 VectorOf(GestureDirection direction) => direction switch
    {
        Right => new(1, 0),
        UpRight => new(1, 1),
        Up => new(0, 1),
        UpLeft => new(-1, 1),
        Left => new(-1, 0),
        DownLeft => new(-1, -1),
        Down => new(0, -1),
        _ => new(1, -1),
    };

    [Fact]
    public void System_settings_open_except_on_Linux()
    {
        Uri? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link;
            return true;
        };

        // On Linux the call must return false and also hand over no link, which the second
        // assertion checks separately.
        Assert.Equal(!OperatingSystem.IsLinux(), OpenNativeSettings.Open());
        Assert.Equal(!OperatingSystem.IsLinux(), opened is not null);
    }

    [Fact]
    public void Support_emails_include_version_and_device_details()
    {
        Program.Start();
        Uri? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link;
            return true;
        };

        // The ampersand must arrive as %26, since a bare one would end the subject and start
        // another parameter of the link.
        SupportConfig.Instance.SendEmailToSupport("No sound & no pictures");
        Assert.StartsWith("mailto:?subject=No%20sound%20%26%20no%20pictures&body=", opened!.AbsoluteUri);

        var body = Uri.UnescapeDataString(opened.AbsoluteUri.Split("body=")[1]);
        // The groups (.*\n)+ accept one or more lines of any content, so device details can be
        // added there without changing the test. The lines spelled out must keep their order.
        var expected = $"^\n\n\n_{{20}}\nVersion: {App.Version} \\([0-9]+\\)\nIDFA: (.*\n)+"
            + $"User: {SDK.GameServer.ExternalId}\n(.*\n)+Screen: 540x960 160 dpi\n$";
        Assert.Matches(expected, body);
    }
}
