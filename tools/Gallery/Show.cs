/*
 * Runs a demo offscreen and carries out a text script on it, writing pictures, sound and films
 * next to each other in one folder. The constructor loads the demo and draws a first frame; Play
 * then splits the script and hands each command to Run, which finds places on the screen, feeds
 * input and advances the host frame by frame. Time passes only through these commands. Sound, log
 * and language are static settings, so two instances at once would disturb each other.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Zorvane.Gallery;

/// <summary>Runs one demo and controls it with a script.</summary>
sealed class Show : IDisposable
{
    const float PictureWidth = 1080;

    readonly RunningGame game;
    readonly OffscreenHost host;
    readonly string pathPrefix;
    /// <summary>
    /// Counts all pictures, named ones too, so "picture; picture start; picture" ends the third
    /// file's name with "-3".
    /// </summary>
    int pictureCount;
    int filmCount;

    public Show(Demo demo, Options options)
    {
        // A slash in the name would lead into a subfolder, so "widget/flight" becomes
        // "widget-flight".
        pathPrefix = Path.Combine(options.Folder, demo.Name.Replace('/', '-'));
        Directory.CreateDirectory(options.Folder);
        Log.Echo = Console.Error;
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(options.Language);

        game = new(at => new(options.Width, options.Height, at));
        host = game.Host;
        // The recorder is in place before the demo loads, so sounds played during loading reach it
        // as well. SaveSound relies on finding this type here.
        Sound.Output = new SoundRecorder();

        demo.Load(game);
        Localization.CurrentCode = options.Language;
        // Lets the components have their first frame, so the script's first command meets a page
        // that is set up.
        host.Frame();
    }

    /// <summary>
    /// Runs a script until a command fails. Returns an error message, or null if all commands have succeeded.
    /// </summary>
    public string? Play(string script)
    {
        const StringSplitOptions tidy = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;
        const string reasons = "invalid command, no such place or figure, or no move possible";
        // Line breaks and semicolons both separate commands, so neither can be part of one, not
        // even of a typed text. Commands that ran before a failure keep their effects.
        foreach (var command in script.Split(['\n', ';'], tidy))
        {
            if (!Run(command)) return $"failed to run '{command}': {reasons}";
        }
        return null;
    }

    public void Dispose() => game.Dispose();

    /// <summary>Runs a command. Returns false if it is invalid or cannot be carried out.</summary>
    bool Run(string command)
    {
        // A guard that fails lets the command fall through to the default case, so a wrong number,
        // an unknown place and an unknown command all give false.
        switch (command.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case ["picture"]:
                Save(NumberedEnding(pictureCount));
                return true;
            case ["picture", var name]:
                Save("-" + name);
                return true;
            case ["sound"]:
                SaveSound();
                return true;
            case ["film", var s] when Number(s, out var seconds):
                SaveFilm(seconds);
                return true;

            case ["wait", var s] when Number(s, out var seconds):
                host.Run(seconds);
                return true;
            case ["play", .. var how]:
                return PlayMoves(how);
            case ["hold", var slot, var at] when IsCell(at, out var cell) && FindFigure(slot) is { } figure:
                game.Player.Hold(figure, cell);
                return true;

            case ["move", var at] when Find(at, out var pixel):
                Move(pixel);
                return true;
            case ["press"]:
                Press();
                return true;
            // The button stays down until a release command, so a script can wait or take a
            // picture in between.
            case ["press", var at] when Find(at, out var pixel):
                Move(pixel);
                Press();
                return true;
            case ["release"]:
                Release();
                return true;
            case ["release", var at] when Find(at, out var pixel):
                Move(pixel);
                Release();
                return true;
            case ["click", var at] when Find(at, out var pixel):
                Move(pixel);
                Press();
                Release();
                return true;
            case ["rightclick", var at] when Find(at, out var pixel):
                Move(pixel);
                Press(PointerButton.Right);
                Release(PointerButton.Right);
                return true;
            case ["drag", var a, var b] when Find(a, out var from) && Find(b, out var to):
                Drag(from, to, seconds: 0.3f);
                return true;
            case ["drag", var a, var b, var s]
                when Find(a, out var from) && Find(b, out var to) && Number(s, out var seconds):
                Drag(from, to, seconds);
                return true;
            case ["wheel", var x, var y] when Number(x, out var dx) && Number(y, out var dy):
                InputFeed.Wheel(new(dx, dy));
                host.Frame();
                return true;

            case ["key", var name] when Enum.TryParse<Key>(name, ignoreCase: true, out var key):
                // Key down and key up get a frame each, so the game sees the key held for one
                // frame.
                InputFeed.Key(key, true);
                host.Frame();
                InputFeed.Key(key, false);
                host.Frame();
                return true;
            case ["type", _, ..]:
                // Takes the text from the command itself and not from the split words, which would
                // lose repeated spaces.
                InputFeed.Type(command["type ".Length..]);
                host.Frame();
                return true;

            case ["size", var w, var h] when int.TryParse(w, out var width) && int.TryParse(h, out var height):
                host.Resize(width, height);
                host.Frame();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Plays until the game ends, but at most the given number of moves. "well" chooses good moves. Returns false if no
    /// move was possible, for example because a popup covers the board.
    /// </summary>
    bool PlayMoves(string[] how)
    {
        var isWell = how is ["well", ..];
        // "play well 5" leaves "5" as the count and "play" leaves nothing, which means no limit.
        // More than one remaining word is invalid.
        var count = isWell ? how[1..] : how;
        var moves = int.MaxValue;
        var isValid = count.Length == 0 || (count.Length == 1 && int.TryParse(count[0], out moves));
        if (!isValid) return false;

        var made = 0;
        // The pattern also fails if there is no game, so the loop then ends without a move.
        while (made < moves && Player.Game is { FinalResult: null })
        {
            var hasMoved = isWell ? game.Player.MoveWell() : game.Player.Move();
            if (!hasMoved) break;

            made++;
        }
        // Running out of moves later still counts as success. "play 0" fails, as no move is made.
        return made > 0;
    }

    /// <summary>Returns the end of the next file's name. The first file has no number.</summary>
    static string NumberedEnding(int previousFiles) => previousFiles == 0 ? "" : $"-{previousFiles + 1}";

    void Save(string ending)
    {
        pictureCount++;
        var path = $"{pathPrefix}{ending}.png";
        host.SavePicture(path);
        Console.WriteLine(path);
    }

    void SaveSound()
    {
        var recorder = (SoundRecorder)Sound.Output!;
        foreach (var (seconds, clip) in recorder.PlayedClips)
        {
            // The invariant format keeps the decimal point the same on each machine.
            Console.WriteLine(FormattableString.Invariant($"{seconds,8:0.00} s  {clip}"));
        }

        // The name has no number, so a later sound command replaces the file.
        var path = $"{pathPrefix}.wav";
        File.WriteAllBytes(path, recorder.ToClip("heard").ToWav());
        Console.WriteLine(path);
    }

    /// <summary>Records an animated WebP, which the game's own video player can play.</summary>
    void SaveFilm(double seconds)
    {
        const int width = 360;
        const int framesPerSecond = 15;
        const double frameSeconds = 1.0 / framesPerSecond;
        var sampling = new SKSamplingOptions(SKCubicResampler.Mitchell);

        var picture = $"{pathPrefix}-frame.png";
        List<SKWebpEncoderFrame> frames = [];
        // A fraction of a frame is rounded up: 2 seconds give 30 frames, 0.1 seconds give 2.
        // Recording moves the demo on, just as waiting does.
        for (var i = 0; i < seconds * framesPerSecond; i++)
        {
            host.Run(frameSeconds);
            // Goes through one temporary file and not through Save, so that frames are neither
            // counted as pictures nor printed.
            host.SavePicture(picture);
            using var whole = SKBitmap.Decode(picture);
            // Multiplying first matters in integer arithmetic: 360 * 960 / 540 is 640, whereas 360
            // / 540 would be 0.
            var size = new SKSizeI(width, width * whole.Height / whole.Width);
            frames.Add(new(whole.Resize(size, sampling), TimeSpan.FromSeconds(frameSeconds)));
        }
        File.Delete(picture);

        var path = $"{pathPrefix}{NumberedEnding(filmCount)}.webp";
        filmCount++;
        using (var file = File.Create(path))
        {
            SKWebpEncoder.EncodeAnimated(file, [.. frames], new(SKWebpEncoderCompression.Lossy, quality: 75));
        }
        GC.KeepAlive(frames);   // the encoder reads their pixels but holds no references to them
        Console.WriteLine(path);
    }

    void Move(Vector2 pixel)
    {
        // Each pointer action ends with a frame of its own, so a click is seen as hovering,
        // pressing and releasing in three successive frames.
        InputFeed.Move(pixel);
        host.Frame();
    }

    void Press(PointerButton button = PointerButton.Left)
    {
        InputFeed.Press(button);
        host.Frame();
    }

    void Release(PointerButton button = PointerButton.Left)
    {
        InputFeed.Release(button);
        host.Frame();
    }

    void Drag(Vector2 from, Vector2 to, float seconds)
    {
        Move(from);
        Press();

        // One step is one frame, so 0.3 seconds make 18. There is at least one step, and the last
        // has a fraction of exactly 1, so the pointer reaches its goal even for a drag of no
        // duration.
        var steps = Math.Max(1, (int)MathF.Round(seconds * 60));
        for (var i = 1; i <= steps; i++) Move(Vector2.Lerp(from, to, (float)i / steps));
        Release();
    }

    /// <summary>
    /// Accepts three kinds of place, tried in this order: "x,y" counted from the top left of a
    /// picture 1080 wide, a board cell, and the name of an object. A name that looks like a cell,
    /// such as "a1", therefore never reaches the search by name.
    /// </summary>
    static bool Find(string place, out Vector2 pixel)
    {
        pixel = default;
        if (Camera.Main is null) return false;

        if (place.Split(',') is [var left, var top] && Number(left, out var x) && Number(top, out var y))
        {
            // The game is centred if it does not fill the picture.
            var game = Screen.AreaInWindow;
            var scale = (game.Width + 2 * game.X) / PictureWidth;
            // Converts to pixels from the game's lower left corner, so y is turned round. If the
            // game fills a picture of 540 by 960, the scale is 0.5 and "540,400" becomes (270,
            // 760).
            pixel = new(x * scale - game.X, game.Height + game.Y - y * scale);
            return true;
        }

        var found = IsCell(place, out var cell)
            ? Scene.Find<FieldController>()?.GetSocket(cell)?.Rectangle
            : FindObject(Scene.Root, place)?.Rectangle;
        if (found is null) return false;

        pixel = Pixel.Of(found);
        return true;
    }

    /// <summary>
    /// Returns the figure in a slot of the bank, counted from 1; null if the slot is empty or no game is open.
    /// </summary>
    static FigureController? FindFigure(string slot)
    {
        if (!int.TryParse(slot, out var number) || Player.Game is not { } running) return null;

        // Slot 0 and slots past the end give null here instead of an exception.
        var figure = running.figureControllers.ElementAtOrDefault(number - 1);
        return figure is { IsEmpty: false } ? figure : null;
    }

    /// <summary>Parses a cell in chess notation, such as "a1".</summary>
    static bool IsCell(string place, out Coord cell)
    {
        cell = default;
        // Needs exactly two characters, in lower case, within nine columns and nine rows. "c5"
        // becomes (2, 4).
        if (place is not [>= 'a' and <= 'i' and var column, >= '1' and <= '9' and var row]) return false;

        cell = new(column - 'a', row - '1');
        return true;
    }

    /// <summary>
    /// Searches depth first and returns the first match, so of several objects with one name the
    /// earliest in the tree wins. An inactive child is skipped with everything below it. Case
    /// matters.
    /// </summary>
    static SceneObject? FindObject(SceneObject from, string name)
    {
        if (from.Name == name) return from;

        foreach (var child in from.Children)
        {
            if (child.ActiveSelf && FindObject(child, name) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// The invariant culture makes "0.3" mean the same whatever language the demo runs in.
    /// </summary>
    static bool Number(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
}
