using Zorvane.Gallery;

return Options.Parse(args) switch
{
    { Help: true } => Say(Options.HelpText),
    { List: true } options => Say(string.Join(Environment.NewLine, options.Chosen.Select(d => d.Name))),
    { Error: { } error } => Fail(error),
    { Chosen: [] } => Fail("Nothing has such a name; --list tells the names."),
    _ => Fail("Only --list works yet."),
};

static int Say(string text)
{
    Console.WriteLine(text);
    return 0;
}

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 2;
}
