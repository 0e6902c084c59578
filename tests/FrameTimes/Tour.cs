/*
 * Drives the game with scripted input in an offscreen host and prints, for each named part, a line
 * with the longest frame in milliseconds, a tab and the name, which Program splits at the tab.
 * Measure resets the shared fields, names the part and runs an action; the frames that the action
 * runs come back through the host's FrameMeasured event to Note, which updates the fields.
 * Measurements therefore cannot be nested. Take and MeasureFirstClick both begin with Start, and
 * each later step relies on the screen that the step before it left open.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace Zorvane.FrameTimes;

/// <summary>
/// Takes a tour through the game and prints the longest frame of each part: the lobby and its tabs, the journey's map,
/// games, screens with sample data, and resizing the window.
/// </summary>
sealed class Tour : IDisposable
{
    /// <summary>
    /// Measured frames that take longer than this, in milliseconds, are logged with their start and end times.
    /// </summary>
    static readonly double logThreshold = double.Parse(
        Environment.GetEnvironmentVariable("TELL_FRAMES") ?? "Infinity", CultureInfo.InvariantCulture);

    /// <summary>
    /// A bar of three at (3, 4) completes the middle row and the middle column. The boxes of 3x3 at
    /// the top and the bottom are already full, which makes four regions. Rows are counted from the
    /// bottom, beginning with 0.
    /// </summary>
    const string Cross = """
        ...###...
        ...###...
        ...###...
        ....#....
        ###...###
        ...###...
        ...###...
        ...###...
        ...###...
        """;

    /// <summary>
    /// The gap in column 4 is six tiles high, from row 3 up to row 8. A vertical bar of six, placed
    /// with its lower end at (4, 3), completes six rows at once: 6 * 9 = 54 cells.
    /// </summary>
    const string Full = """
        ####.####
        ####.####
        ####.####
        ####.####
        ####.####
        ####.####
        ...###...
        ...###...
        ...###...
        """;

    /// <summary>
    /// Each of the two rows needs one figure: the bar of three completes row 4, then the single
    /// tile completes row 3, so that two moves in succession clear something.
    /// </summary>
    const string Rows = """
        .........
        .........
        .........
        .........
        ###...###
        ####.####
        .........
        .........
        .........
        """;

    /// <summary>
    /// Screens whose opening is not measured, because preparing their sample data would distort the result.
    /// </summary>
    static readonly Type[] unmeasuredOpenings = [typeof(EndGameScreen)];

    /// <summary>Suffixes for parts that are measured twice, because the first time takes longer.</summary>
    static readonly string[] times = ["", " again"];

    readonly RunningGame game;
    /// <summary>
    /// Empty between measurements. Note still counts those frames, but logs none of them, and the
    /// next Measure discards the counts.
    /// </summary>
    string part = "";
    double longest;
    int frame;

    /// <summary>
    /// The host is created by the game through this factory, so the subscription has to happen here
    /// to reach whichever host it gets.
    /// </summary>
    public Tour(int width, int height) => game = new(at =>
    {
        var host = new TimedHost(width, height, at);
        host.FrameMeasured += Note;
        return host;
    });

    OffscreenHost Host => game.Host;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Buttons that players may press as soon as the lobby appears, before the game has prepared what they open.
    /// </summary>
    public static string[] FirstButtons { get; } =
        ["PlayNextLevel", "PlayDaily", "ClassicGame", "Menu", "Plus", "JourneyTab", "ClassicTab", "DailyTab"];

    /// <summary>
    /// The half second of rest is short on purpose of the measurement: the click should meet a game
    /// that is still preparing. Program starts a new process for each button, because a second
    /// click would find things already loaded.
    /// </summary>
    public void MeasureFirstClick(string button)
    {
        Start(seconds: 0.5);
        Measure($"{button} right after the start", () => Click(button));
    }

    public void Take()
    {
        // With zero seconds, Rest runs no frame, so the work that the lobby still does falls into
        // the first measured part.
        Start(seconds: 0);
        Measure("lobby finishes loading", () => Rest(10));
        foreach (var time in times)
        {
            foreach (var tab in (string[])["JourneyTab", "ClassicTab", "DailyTab", "MissionsTab", "HomeTab"])
            {
                Measure($"tab {tab}{time}", () => game.Player.Click(tab));
            }
        }

        Measure("journey level opens", () => Click("PlayNextLevel"));
        Leave();

        TourJourney();
        TourClassicGame();
        TourPreparedGames();
        TourScreens();
        TourSizes();
    }

    /// <summary>
    /// Launches the game, runs frames until the prepared journey is complete, and returns to the
    /// lobby from whatever is shown then. It must come before any click, and nothing in it is
    /// measured.
    /// </summary>
    void Start(double seconds)
    {
        game.Start();
        var preparing = PreparedJourney.Prepare(won: 20, seen: 20);
        while (!preparing.IsCompleted) Host.Frame();

        ZorvaneNavigation.Instance!.PopToRoot(animated: false);
        Host.Frame();   // the first picture of the lobby is not measured, because players wait for it anyway
        Rest(seconds);
    }

    /// <summary>Runs frames for the given time in real time, so that other threads can finish their work.</summary>
    void Rest(double seconds)
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds)
        {
            Host.Frame();
            Thread.Sleep(10);
        }
    }

    void TourJourney()
    {
        game.Player.Click("JourneyTab");

        Measure("map dragged", () =>
        {
            foreach (var direction in (int[])[1, 1, 1, -1, -1]) DragMap(direction);
        });

        Measure("map scrolled", () =>
        {
            for (var i = 0; i < 60; i++)
            {
                // Thirty steps one way and thirty back, with two frames each, make 120 frames.
                InputFeed.Wheel(new(0, i < 30 ? 1 : -1));
                Host.Frames(2);
            }
        });

        game.Player.Click("HomeTab");
    }

    void DragMap(int direction)
    {
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        InputFeed.Move(middle);
        InputFeed.Press();
        // The press gets a frame of its own, so that the drag starts from the middle and not from
        // the first moved position.
        Host.Frame();

        for (var i = 1; i <= 15; i++)
        {
            // The last step is 15 / 40 of the height away from the middle, at 12.5 % or 87.5 % of
            // the window, so the pointer never leaves it.
            InputFeed.Move(middle + new Vector2(0, direction * i * Screen.Height / 40f));
            Host.Frame();
        }
        InputFeed.Release();
        Host.Run(1);
    }

    void TourClassicGame()
    {
        game.Player.Click("ClassicTab");
        Measure("game opens", () => Click("Play"));
        Measure("game idle", () => Host.Run(3));

        Measure("figure dragged", () =>
        {
            game.Player.Hold(Player.Game.figureControllers[0], new(0, 0));
            var start = PlaceOf(new(0, 0));
            for (var i = 0; i < 120; i++)
            {
                // The pointer crosses almost half of the width twice while y grows evenly. In
                // units of 1/120 of the width, i = 59 gives (59, 29.5) and i = 60 jumps back to
                // (0, 30).
                InputFeed.Move(start + new Vector2(i % 60, i / 2f) * Screen.Width / 120f);
                Host.Frame();
            }
            InputFeed.Release();
            Host.Run(1);
        });

        for (var move = 0; move < 9; move++)
        {
            // Moves 0 to 2 belong to bank 1, 3 to 5 to bank 2 and 6 to 8 to bank 3. Each move
            // prints its own line, and Program keeps the lowest value of a name.
            var bank = 1 + move / 3;
            Measure($"moves, bank {bank}", () => game.Player.MoveWell());
        }
        Measure("game closes", () => game.Player.PressEscape(2));

        ZorvaneNavigation.Instance!.PopToRoot(animated: false);
        Host.Run(2);
    }

    void TourPreparedGames()
    {
        // Games from Open start with 3000 points, which is already above these scores.
        PreparedGame.SetBestScores(allTime: 2480, 60, 85, 110, 900);
        foreach (var time in times)
        {
            Measure($"saved game opens{time}", () => Open(Cross, "111", "1", "11"));
            Measure($"four regions clear{time}", () => Drag(0, new(3, 4)));

            Open(Full, "1\n1\n1\n1\n1\n1", "1", "11");
            Measure($"54 tiles clear{time}", () => Drag(0, new(4, 3)));

            Open(Rows, "111", "1", "11");
            Measure($"streak{time}", () =>
            {
                Drag(0, new(3, 4));
                Drag(1, new(4, 3));
            });

            // No board is opened before this, so play continues on what the streak left over.
            Measure($"classic game played{time}", () => PlayToEnd());
            Measure($"result{time}", () => Host.Run(12));
            Leave();

            Measure(
                $"level opens{time}",
                () => Do(static () => RunningGame.OpenLevel("Gems", GameLogic.GameMode.Journey), seconds: 3));
            Measure($"level played{time}", () => PlayToEnd(well: true));
            Measure($"level result{time}", () => Host.Run(12));
            Leave();
        }
    }

    /// <summary>Opens the screens of the debug menu. Those of the same type are numbered.</summary>
    void TourScreens()
    {
        var screens = DebugNavigationOpenScreen.Variants.GroupBy(static variant => variant.Screen.Name).ToArray();
        foreach (var variants in screens)
        {
            foreach (var (i, variant) in variants.Index())
            {
                // Program merges values by name, so screens of one type need different names: the
                // first keeps the plain one, the second gets " 2".
                var name = i == 0 ? variants.Key : $"{variants.Key} {i + 1}";
                TourScreen(name, variant);
            }
        }
    }

    void TourScreen(string name, DebugNavigationOpenScreen.Variant variant)
    {
        const int maxPresses = 8;
        foreach (var time in times)
        {
            Task<UIScreenWithoutIntent>? opening = null;
            if (unmeasuredOpenings.Contains(variant.Screen)) Open();
            else Measure($"{name} opens{time}", Open);
            // The local function assigns the task while Do runs its frames. If the screen has not
            // opened successfully by then, there is nothing to close, and the pass ends without a
            // line for closing.
            if (opening is not { IsCompletedSuccessfully: true, Result: var screen }) continue;

            Measure($"{name} closes{time}", () =>
            {
                // Escape may first close something within the screen, so it is pressed until the
                // screen is inactive. The limit ends the loop for a screen that stays.
                for (var i = 0; i < maxPresses && screen.IsActive(); i++) game.Player.PressEscape(1);
            });
            Leave();

            void Open() => Do(() => opening = variant.Open(), seconds: 3);
        }
    }

    void TourSizes()
    {
        var width = Screen.Width;
        var height = Screen.Height;

        Host.Run(3);
        Measure("lobby resized", ResizeWindow);
        Do(RunningGame.OpenClassic, seconds: 3);
        Measure("game resized", ResizeWindow);

        void ResizeWindow()
        {
            for (var i = 0; i < 40; i++)
            {
                // The step rises from 0 to 20 and falls back to 1, so the window shrinks by up to
                // 60 x 100 pixels and ends 3 x 5 pixels below the size that was read at the
                // beginning.
                var step = Math.Min(i, 40 - i);
                Host.Resize(width - 3 * step, height - 5 * step);
                Host.Frame();
            }
            Host.Run(1);
        }
    }

    static Vector2 PlaceOf(Coord at) => Pixel.Of(Player.Game.FieldController.GetSocket(at)!.Rectangle);

    /// <summary>
    /// Returns to the lobby before it opens the prepared game. Within Measure, the frames of both
    /// steps count.
    /// </summary>
    void Open(string board, params string[] figures)
    {
        Do(static () => ZorvaneNavigation.Instance!.PopToRoot(animated: false), seconds: 1);
        Do(() => PreparedGame.OpenClassic(score: 3000, board, figures), seconds: 3);
    }

    void Drag(int slot, Coord to)
    {
        game.Player.Drag(Player.Game.figureControllers[slot], to);
        Host.Run(1.5);
    }

    void PlayToEnd(bool well = false)
    {
        const int maxMoves = 300;
        // Play ends when no game is found, when it has a final result, when no move is made or
        // after 300 moves, so the tour ends even if the player could go on forever.
        for (var moves = 0; moves < maxMoves && Scene.Find<GameControllerVexo>() is { FinalResult: null }; moves++)
        {
            var hasMoved = well ? game.Player.MoveWell() : game.Player.Move();
            if (!hasMoved) break;
        }
    }

    void Leave()
    {
        ZorvaneNavigation.Instance!.PopToRoot(animated: false);
        Host.Run(1.5);
    }

    void Click(string name)
    {
        game.Player.Click(name);
        Host.Run(2);
    }

    /// <summary>Runs an action within a frame, followed by further frames.</summary>
    void Do(Action action, double seconds)
    {
        MainThread.Post(action);
        Host.Run(seconds);
    }

    /// <summary>
    /// Prints 0.00 if the action ran no measured frame. If the action throws, no line is printed,
    /// and the exception ends the process with an exit code that Program reports.
    /// </summary>
    void Measure(string name, Action run)
    {
        part = name;
        longest = 0;
        frame = 0;

        run();

        Console.WriteLine($"{longest.ToString("0.00", CultureInfo.InvariantCulture)}\t{name}");
        part = "";
    }

    void Note(FrameCost cost)
    {
        frame++;
        longest = Math.Max(longest, cost.Milliseconds);
        // Without TELL_FRAMES the threshold is infinite, and every frame returns here.
        if (cost.Milliseconds <= logThreshold || part == "") return;

        // Timestamps become seconds, so that they can be compared with other records that use the
        // same clock.
        var from = (double)cost.Began / Stopwatch.Frequency;
        var to = (double)cost.Ended / Stopwatch.Frequency;
        var period = FormattableString.Invariant($"{from:0.000000} {to:0.000000}");
        var duration = FormattableString.Invariant($"{cost.Milliseconds:0.0} ms");
        var collected = cost.Collections > 0 ? ", collected garbage" : "";
        // Standard error keeps the log apart from the results, which Program reads from standard
        // output. The shift rounds down to whole KiB: 1500 bytes are shown as 1.
        Console.Error.WriteLine(
            $"{period} {duration}, {cost.Allocated >> 10} KiB{collected}, frame {frame}: {part}");
    }
}
