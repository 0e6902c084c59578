// The tests of a project run one at a time, because the state of the engine is static.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
