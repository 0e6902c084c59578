using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Zorvane.Benchmarks;

switch (args)
{
    case ["start"]:
        return await StartTime.Measure();
    case ["screens", .. var names]:
        ScreenTimes.MeasureAll(names);
        return 0;
    case ["screen", var name, var profiles]:
        ScreenTimes.Measure(name, profiles);
        return 0;
}
var config = DefaultConfig.Instance.AddJob(Job.ShortRun.WithToolchain(new InProcessEmitToolchain(new())));
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"], config);
return 0;
