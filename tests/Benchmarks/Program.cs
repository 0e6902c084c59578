using BenchmarkDotNet.Running;
using Zorvane.Benchmarks;

if (args is ["start"]) return await StartTime.Measure();
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
return 0;
