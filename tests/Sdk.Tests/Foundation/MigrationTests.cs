/*
 * Runs the migration manager with a saved version and steps that record their own version, so that
 * the list shows which steps ran and in which order.
 */
namespace Zorvane.Game.Tests;

public sealed class MigrationTests : GameTest
{
    sealed class Step(int version, List<int> runs) : IMigrationStep
    {
        public int Version => version;
        public void Run() => runs.Add(version);
    }

    /// <summary>
    /// From version 1, the steps 3 and 2 run in the given order and the highest version, 3, is
    /// saved. One invalid step stops all others.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 1 }, new[] { 1 }, 1)]
    [InlineData(1, new[] { 3, 2 }, new[] { 3, 2 }, 3)]
    [InlineData(5, new[] { 1 }, new int[0], 5)]      // an old migration
    [InlineData(0, new[] { 2, 2 }, new int[0], 0)]   // two migrations to the same version
    [InlineData(0, new[] { 0, 1 }, new int[0], 0)]   // version 0 is the initial one
    public void New_migrations_run_once_in_binding_order_if_all_are_valid(
        int savedVersion, int[] boundVersions, int[] expectedRuns, int reachedVersion)
    {
        Prefs.SetInt("MigrationVersion", savedVersion);
        List<int> runs = [];
        IMigrationStep[] steps = [.. boundVersions.Select(version => new Step(version, runs))];
        var manager = new MigrationManager(new MigrationProcessor(steps, new MigrationStepsValidator()));

        manager.Migrate();
        // The second call must run nothing; otherwise the versions would appear twice in the list.
        manager.Migrate();

        Assert.Equal(expectedRuns, runs);
        Assert.Equal(reachedVersion, Prefs.GetInt("MigrationVersion"));
    }
}
