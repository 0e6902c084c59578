/*
 * Answers the editor's selection pages and checks which level key results, and reads the figure
 * sets that the editor offers. A selection is a task that stays pending while its pages are open,
 * so tests start it, press rows and only then finish it. SelectInBonus brings most of them to the
 * list of bonus levels. Server faults go through the proxy's interceptor, as a rule after the
 * lists needed have been loaded.
 */
using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>The lists in which designers select levels and figure sets.</summary>
public sealed class LevelSelectorTests : LevelStorageTest
{
    const string Banks = "Select bank";
    const string Levels = "Select level...";
    const string NewLevel = "Create new level";

    /// <summary>
    /// Numbers start at 1 but the bank's list at 0, so level 2 is the entry with index 1.
    /// </summary>
    static string BonusLevel(int number) => $"{number} {LevelBank.Bonus[number - 1]["name"]}";
    /// <summary>
    /// Bonus level 3, for example, has the ID 6003.
    /// </summary>
    static LevelKey KeyOfBonusLevel(int number) => new("bonus", 6000 + number);

    Task<LevelKey?> Select() => Editor.Resolve<ILevelSelector>().SelectLevel();

    /// <summary>
    /// Returns the pending selection with the list of levels open; the caller decides how it ends.
    /// </summary>
    Task<LevelKey?> SelectInBonus()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var selecting = Select();
        Choose(Banks, "Bonus");
        WaitForPage(Levels);
        return selecting;
    }

    [Fact]
    public void Levels_are_listed_by_name_or_else_by_ID()
    {
        _ = SelectInBonus();
        // The null stands for a row without a title between the two commands and the levels.
        Assert.Equal(["Create new...", "Manual selection", null, BonusLevel(1), BonusLevel(2)], Rows.Take(5));
        PressEscape();

        var api = Editor.Resolve<ILevelsAPI>();
        var level = Finish(api.GetLevel(new(6001, "bonus")));
        // The configuration is sent back as it was received, so the name is all that changes. The
        // request for reading takes the ID first, the one for updating takes the bank first.
        Finish(api.UpdateLevel(new("bonus", 6001, name: "", level.config!)));

        _ = Select();
        WaitForPage(Levels);
        Assert.Contains("Level 6001", Rows);
    }

    [Fact]
    public void The_selected_bank_is_remembered()
    {
        var first = SelectInBonus();
        PressEscape();
        // Leaving the list yields null instead of a key.
        Assert.Null(Finish(first));

        var second = Select();
        // No bank is chosen this time: the list of levels opens at once, although the first
        // selection was cancelled.
        Choose(Levels, BonusLevel(2));
        Assert.Equal(KeyOfBonusLevel(2), Finish(second));
        Assert.IsNotType<DebugScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_level_can_be_selected_by_typing_an_existing_ID()
    {
        var selecting = SelectInBonus();
        // Text that is no number, an ID from another bank and an empty entry are all refused, and
        // the field keeps the focus for another try.
        foreach (var wrong in (string[])["first", "1001", ""])   // 1001 is not a bonus level
        {
            Type(Levels, "Manual selection", wrong);
            Assert.True(Focus.Typing);
        }
        Assert.False(selecting.IsCompleted);

        Type(Levels, "Manual selection", "6003");
        Assert.Equal(KeyOfBonusLevel(3), Finish(selecting));
    }

    /// <summary>
    /// Loads the level by the key that the selection returned, which must not be null, so a
    /// cancelled selection fails here.
    /// </summary>
    LevelData LoadSelected(Task<LevelKey?> selecting) =>
        Finish(Editor.Resolve<IDataLayerService>().Load(Finish(selecting)!.Value));

    [Fact]
    public void A_new_level_is_empty_and_has_a_default_name_if_none_was_entered()
    {
        var selecting = SelectInBonus();
        Choose(Levels, "Create new...");
        // Leaving the page for the name does not cancel the creation; the level gets the default
        // name.
        GoBack();

        var level = LoadSelected(selecting);
        Assert.Equal("new level", level.Name);
        AssertIsEmpty(level);
        Assert.IsNotType<DebugScreen>(RunningGame.CurrentScreen);
    }

    [Fact]
    public void A_new_level_is_empty_and_has_the_entered_name()
    {
        var selecting = SelectInBonus();
        Choose(Levels, "Create new...");
        Type(NewLevel, "Level name", "Maze");

        var level = LoadSelected(selecting);
        Assert.Equal("Maze", level.Name);
        AssertIsEmpty(level);
        Assert.IsNotType<DebugScreen>(RunningGame.CurrentScreen);
    }

    /// <summary>Checks that the board is empty and the settings are those of a new level.</summary>
    static void AssertIsEmpty(LevelData level)
    {
        var rules = level.LogicProvider;
        // The board has 9 by 9 cells, stored even when empty.
        Assert.Equal(81, rules.BoardStart.Layout.BoardSize);
        Assert.All(rules.BoardStart.Layout.TilesInSockets, static cell => Assert.Empty(cell));
        Assert.Equal(100, rules.WinConditions.ScoreToWin);
        Assert.Empty(rules.WinConditions.Collect!);

        var figures = rules.DynamicLevelConfig!;
        Assert.Equal("0", figures.Id);
        Assert.Equal(1, figures.LoseThreshold);
        Assert.Equal(1, figures.LoseStep);
        Assert.Equal(0, figures.StartIndex);
    }

    [Fact]
    public void The_list_stays_open_if_creating_a_level_fails()
    {
        var selecting = SelectInBonus();

        // Set after the lists have been loaded, so that the creation is what fails.
        Program.Proxy.Interceptor = Faults.Status(500);
        Choose(Levels, "Create new...");
        Type(NewLevel, "Level name", "Maze");
        // The editor returns to the list and the same selection goes on, which is why it can still
        // be finished with an existing level below.
        WaitForPage(Levels);
        Assert.Contains(Program.Failures, static line => line.Contains("Code: 500"));

        Program.Proxy.Interceptor = null;
        Choose(Levels, BonusLevel(1));
        Assert.Equal(KeyOfBonusLevel(1), Finish(selecting));
    }

    [Fact]
    public void Figure_sets_are_listed_by_name()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        List<FigureSetEditorConfig> sets = [];
        List<FigureSetEditorDynamicConfig> rows = [];
        var service = Editor.Resolve<IConfigsService>();
        Finish(service.GetFigureSetConfig(sets));
        Finish(service.GetFigureSetDynamicConfig(rows));

        Assert.Equal([(0, "Normal"), (1, "Slightly easier")], sets.Take(2).Select(static set => (set.Id, set.Name)));
        Assert.Equal(["Normal", "Trickiest"], rows.Select(static row => row.Name));
        var idsInRows = rows.SelectMany(static row => row.FigureSetIds).Distinct().Order();
        // The sets must be listed in ascending order of ID, and each must occur in at least one
        // row; a row must not refer to a set that is missing.
        Assert.Equal(sets.Select(static set => set.Id), idsInRows);
    }

    [Fact]
    public void Figure_sets_are_listed_by_ID_without_their_names_and_not_at_all_without_their_file()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        List<FigureSetEditorConfig> sets = [];
        var service = Editor.Resolve<IConfigsService>();

        Program.Proxy.Interceptor = Faults.ForPath("figure_set_names", Faults.Status(404));
        Finish(service.GetFigureSetConfig(sets));
        // Without the file of names, the ID between dashes takes the place of the name.
        Assert.Equal("---0---", sets[0].Name);

        Program.Proxy.Interceptor = Faults.ForPath("figure_sets", Faults.Status(404));
        // Emptied first, because entries from the previous call would hide whether this one adds
        // any.
        sets.Clear();
        Finish(service.GetFigureSetConfig(sets));
        Assert.Empty(sets);
    }
}
