/*
 * Runs the start-time measurement for the single argument "start" and otherwise the benchmarks,
 * all of them if no arguments are given.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Zorvane.Benchmarks;

if (args is ["start"]) return await StartTime.Measure();

var config = DefaultConfig.Instance.AddJob(Job.ShortRun.WithToolchain(new InProcessEmitToolchain(new())));
string[] options = args.Length > 0 ? args : ["--filter", "*"];
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(options, config);
return 0;
