using System.Diagnostics;
using System.Globalization;
using Zorvane.FrameTimes;

// FrameTimes [WIDTHxHEIGHT [ROUNDS]] lists the longest frame of each part of a tour, worst first. Each value is the
// lowest of all rounds, because other programs on the computer can only make frames longer.
if (args is ["once", var width, var height, .. var button])
{
    // The game does the same during its launch.
    JsonContractWarmUp.Start();

    using var tour = new Tour(Number(width), Number(height));
    if (button is [var name]) tour.MeasureFirstClick(name);
    else tour.Take();
    return 0;
}

var size = (args.Length > 0 ? args[0] : "540x960").Split('x');
var rounds = args.Length > 1 ? Number(args[1]) : 3;
Dictionary<string, double> best = [];

for (var i = 0; i < rounds; i++)
{
    Run();
    foreach (var firstButton in Tour.FirstButtons) Run(firstButton);
}

foreach (var (part, time) in best.OrderByDescending(static part => part.Value))
{
    Console.WriteLine($"{time,6:0.0} ms  {part}");
}
return 0;

void Run(params string[] button)
{
    var start = new ProcessStartInfo(Environment.ProcessPath!, ["once", .. size, .. button])
    {
        RedirectStandardOutput = true,
    };
    using var program = Process.Start(start)!;
    var output = program.StandardOutput.ReadToEnd();
    program.WaitForExit();
    if (program.ExitCode != 0) throw new InvalidOperationException($"The tour exited with code {program.ExitCode}");

    foreach (var line in output.Split('\n', StringSplitOptions.RemoveEmptyEntries))
    {
        if (line.Split('\t') is not [var time, var part]) continue;

        var milliseconds = double.Parse(time, CultureInfo.InvariantCulture);
        best[part] = Math.Min(best.GetValueOrDefault(part, double.MaxValue), milliseconds);
    }
}

static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
