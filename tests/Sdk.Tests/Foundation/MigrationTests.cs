namespace Zorvane.Game.Tests;

public sealed class MigrationTests : GameTest
{
    sealed class Step(int version, List<int> executedVersions) : IMigrationStep
    {
        public int Version => version;
        public void Run() => executedVersions.Add(version);
    }

    [Theory]
    [InlineData(0, new[] { 1 }, new[] { 1 }, 1)]
    [InlineData(1, new[] { 3, 2 }, new[] { 3, 2 }, 3)]
    [InlineData(5, new[] { 1 }, new int[0], 5)]
    [InlineData(0, new[] { 2, 2 }, new int[0], 0)]
    [InlineData(0, new[] { 0, 1 }, new int[0], 0)]
    public void New_migrations_run_once_in_binding_order_if_all_are_valid(
        int stored, int[] steps, int[] expected, int reached)
    {
        Prefs.SetInt("MigrationVersion", stored);
        List<int> executedVersions = [];
        IMigrationStep[] bound = [.. steps.Select(version => new Step(version, executedVersions))];
        var manager = new MigrationManager(new MigrationProcessor(bound, new MigrationStepsValidator()));

        manager.Migrate();
        manager.Migrate();

        Assert.Equal(expected, executedVersions);
        Assert.Equal(reached, Prefs.GetInt("MigrationVersion"));
    }
}
