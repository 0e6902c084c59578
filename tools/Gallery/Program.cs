/*
 * Prints the help or the names of the demos, or plays the chosen demos one after another until one
 * fails; the exit code is 0, or 2 after an error.
 */
using Zorvane.Gallery;

// The order matters: with "--list" and an unknown name, both List and Error are set, and the error
// must win.
return Options.Parse(args) switch
{
    { Help: true } => Print(Options.HelpText),
    { Error: { } error } => Fail(error),
    { List: true } options => Print(string.Join(Environment.NewLine, options.Chosen.Select(d => d.Name))),
    { } options => Draw(options),
};

static int Draw(Options options)
{
    foreach (var demo in options.Chosen)
    {
        // Disposed at the end of each pass, before the next demo gets its own show.
        using var show = new Show(demo, options);
        var error = show.Play(options.Script ?? demo.Script);
        if (error is not null) return Fail($"{demo.Name}: {error}");
    }
    return 0;
}

static int Print(string text)
{
    Console.WriteLine(text);
    return 0;
}

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 2;
}
