/*
 * Loads each level that the built-in server lists, bank by bank through the editor's own services,
 * and fails at the first one in which GoalValidator finds a problem.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class ShippedLevelTests : LevelStorageTest
{
    [Fact]
    public void All_levels_of_the_game_have_reachable_goals()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var banks = Editor.Resolve<IBankAPI>();
        var levels = Editor.Resolve<ILevelsAPI>();

        var examined = 0;
        foreach (var bank in Finish(banks.GetBanks(new())).Banks)
        {
            foreach (var (id, name, _) in Finish(banks.GetSingleBank(new(bank.Id, bank.BankType))).Levels)
            {
                var fault = GoalValidator.FindProblem(Finish(levels.GetLevel(new(id, bank.BankType))).config!);
                Assert.True(fault is null, $"{name}: {fault}");
                examined++;
            }
        }

        // Without this check, an empty list of banks would skip the loops and pass.
        Assert.True(examined > 50, $"There are only {examined} levels");
    }
}
