using System.Numerics;
using static Corvantis.GestureDirection;

namespace Zorvane.Game.Tests;

public sealed class DeviceServiceTests : GameTest
{
    [Theory]
    [InlineData("664", "right, left")]
    [InlineData("646", "")]
    [InlineData("646 664", "right, left")]
    [InlineData("9632147", "round")]
    [InlineData("", "")]
    public void Gestures_are_recognised_by_the_directions_of_their_strokes(string strokes, string expected)
    {
        List<string> detected = [];
        var detector = SceneObject.Create("Gestures").Add<DebugGesturesDetector>();
        detector.GestureSymbolDetected += detected.Add;
        detector.AddGestureSymbol("right, left", Right, Left);
        detector.AddGestureSymbol("the same again", Right, Left);
        detector.AddGestureSymbol("round", UpRight, Right, DownRight, Down, DownLeft, Left, UpLeft);

        Draw("64");
        Assert.Empty(detected);

        detector.DetectGestures = true;
        foreach (var symbol in strokes.Split(' ')) Draw(symbol);
        Assert.Equal(expected, string.Join("; ", detected));
    }

    [Theory]
    [InlineData(20, 1)]
    [InlineData(200, 0)]
    public void Gestures_drawn_too_slowly_are_ignored(int frames, int symbols)
    {
        var detected = 0;
        var detector = SceneObject.Create("Gestures").Add<DebugGesturesDetector>();
        detector.DetectGestures = true;
        detector.AddGestureSymbol("right", Right);
        detector.GestureSymbolDetected += _ => detected++;

        InputFeed.Move(new(0, Screen.Height / 2));
        InputFeed.Press();
        for (var frame = 0; frame <= frames; frame++)
        {
            Host.Frame();
            InputFeed.Move(new(Screen.Width / 2 * frame / frames, Screen.Height / 2));
        }
        InputFeed.Release();
        Host.Frame();
        Assert.Equal(symbols, detected);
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
        Draw("6464");
        Host.Run(1);
        Assert.Equal(isTester, dealt != Player.Game.figureControllers[0].FigureItem);
        AssertNothingFailed();
    }

    /// <summary>Draws strokes whose directions are given as keys of a numeric keypad: 6 is right, 8 is up.</summary>
    void Draw(string strokes)
    {
        var position = new Vector2(Screen.Width, Screen.Height) / 2;
        InputFeed.Move(position);
        InputFeed.Press();
        Host.Frame();

        foreach (var key in strokes)
        {
            var direction = new Vector2((key - '1') % 3 - 1, (key - '1') / 3 - 1);
            position += direction * Screen.Width / 4;
            InputFeed.Move(position);
            Host.Frame();
        }

        InputFeed.Move(position + new Vector2(0, Screen.Width / 6f));   // too short to be a stroke
        Host.Frame();
        InputFeed.Release();
        Host.Frame();
    }

    [Fact]
    public void System_settings_open_except_on_Linux()
    {
        Uri? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link;
            return true;
        };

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

        SupportConfig.Instance.SendEmailToSupport("No sound & no pictures");
        Assert.StartsWith("mailto:?subject=No%20sound%20%26%20no%20pictures&body=", opened!.AbsoluteUri);

        var body = Uri.UnescapeDataString(opened.AbsoluteUri.Split("body=")[1]);
        var expected = $"^\n\n\n_{{20}}\nVersion: {App.Version} \\([0-9]+\\)\nIDFA: (.*\n)+"
            + $"User: {SDK.GameServer.ExternalId}\n(.*\n)+Screen: 540x960 160 dpi\n$";
        Assert.Matches(expected, body);
    }
}
