/*
 * Works the settings tabs of the level editor as a user would, and checks that each change arrives
 * in the level. Tab finds a tab by its type, Type and Press send input to its fields, and Level is
 * what the edits are applied to. Tests that need a certain starting state build a LevelData and
 * hand it to the view with PresentData. Some run the host for half a second before they look at
 * the result.
 */
using System.Globalization;
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

public sealed class ConfigTabTests : LevelEditorTest
{
    [Fact]
    public void Invalid_numbers_are_highlighted_and_not_applied_to_the_level()
    {
        var field = Tab<GeneralLevelEditorConfigTab>().seedField;
        Type(field, "12");

        // "12a" is no integer, so the level keeps the 12 typed before while the label turns coral.
        // The next valid number, even a negative one, restores the colour.
        Type(field, "12a");
        Assert.Equal(12, Level.LogicProvider.Seed);
        Assert.Equal(Look.Coral, field.Label!.FaceColor);

        Type(field, "-7");
        Assert.Equal(-7, Level.LogicProvider.Seed);
        Assert.Equal(Look.Ink, field.Label.FaceColor);
    }

    /// <summary>
    /// Both could slip through a lenient parser: a comma can pass as a group separator and make 13
    /// of "1,3", and 1e60 exceeds the range of a float and parses to infinity.
    /// </summary>
    [Theory]
    [InlineData("1,3")]
    [InlineData("1e60")]
    public void Invalid_fractions_are_highlighted_and_not_applied_to_the_level(string typed)
    {
        var tab = Tab<TileGenerationLevelEditorConfigTab>();
        var field = tab.nonStandardTilesPerBankField;
        Type(field, "0.5");
        // A second field with a valid value shows that the bad entry beside it does not spoil the
        // rest of the tab.
        Type(tab.multiplierOnEachLossField, "0.2");
        Type(field, typed);
        Assert.Equal(0.5f, Level.LogicProvider.SpecialTilesChance);
        Assert.Equal(0.2f, Level.LogicProvider.SpecialMultiplier);
        Assert.Equal(Look.Coral, field.Label!.FaceColor);
    }

    [Fact]
    public void Duplicate_goals_count_once()
    {
        var goals = Tab<GoalsLevelEditorConfigTab>().goalsField;
        Player.Click("Add a goal");
        Player.Click("Add a goal");
        // Each new goal starts as one piece of tile 1, so two clicks already produce a duplicate.
        Assert.Equal([new(1, 1), new(1, 1)], goals.Items.Select(static item => item.GetData()));

        Type(goals.Items[0].valueField, "5");
        // The first of the two goals wins: 5, not 1 and not the sum of 6.
        Assert.Equal(new Dictionary<int, int> { [1] = 5 }, Level.LogicProvider.WinConditions.Collect!);
        Assert.Contains(Logged, static line => line.Text.Contains("multiple goals with the same collection target"));

        // An amount of 0 takes the first goal out of the count, so the duplicate behind it takes
        // effect with its 1.
        Type(goals.Items[0].valueField, "0");   // leaves only the other goal
        Assert.Equal(new Dictionary<int, int> { [1] = 1 }, Level.LogicProvider.WinConditions.Collect!);
    }

    [Fact]
    public void Goals_can_be_added_and_removed()
    {
        var goals = Tab<GoalsLevelEditorConfigTab>().goalsField;
        Assert.False(goals.titles.ActiveSelf);

        Player.Click("Add a goal");
        Player.Click("Add a goal");
        Assert.True(goals.titles.ActiveSelf);

        Player.Click("Remove");
        Player.Click("Remove");
        // Without goals the collection is empty, not null.
        Assert.Empty(Level.LogicProvider.WinConditions.Collect!);
        Assert.False(goals.titles.ActiveSelf);
    }

    [Fact]
    public void The_goals_tab_warns_about_goals_that_make_no_sense()
    {
        var tab = Tab<GoalsLevelEditorConfigTab>();
        Assert.False(tab.problemText.Object.ActiveSelf);

        // No score and no gems to collect leaves the level without any goal.
        Type(tab.scoreField, "0");
        Host.Run(0.5);
        Assert.True(tab.problemText.Object.ActiveSelf);

        Player.Click("Add a goal");
        // The new goal asks for tile 1, so that gem is also put on the board before the warning is
        // expected to vanish.
        Lay(1, (4, 4));
        Host.Run(0.5);
        Assert.False(tab.problemText.Object.ActiveSelf);

        Player.Click("Add a goal");
        // The value is a position among the options, not a tile ID; position 0 is gem 1, which the
        // first goal has already.
        tab.goalsField.Items[1].tileType.Value = 0;
        Host.Run(0.5);
        Assert.Equal("Gem ID: 1 is a goal twice. Only the first counts.", tab.problemText.Text);
    }

    /// <summary>Levels use gems with IDs from 1 to 12, so the goals tab must offer all of them.</summary>
    [Fact]
    public void Changing_a_goal_does_not_affect_the_others()
    {
        var level = new LevelData();
        level.LogicProvider.WinConditions.Collect = new() { [12] = 8, [9] = 6 };
        Scene.Find<LevelEditorView>()!.PresentData(level);
        Host.Run(0.5);

        // The lines follow the order of the dictionary, so the first one is the goal for 12, not
        // the one with the lowest ID.
        Type(Tab<GoalsLevelEditorConfigTab>().goalsField.Items[0].valueField, "5");
        Assert.Equal(new Dictionary<int, int> { [12] = 5, [9] = 6 }, level.LogicProvider.WinConditions.Collect);
    }

    [Fact]
    public void A_tile_is_kept_while_its_weight_is_being_typed()
    {
        Player.Click("Add a tile");
        var line = Tab<TileGenerationLevelEditorConfigTab>().tileProbabilitiesField.Items[0];
        var tileId = line.GetData().TileType;
        // A lone minus sign is not yet a number. The line counts as weight 0 meanwhile, but must
        // not disappear, or the user could not finish typing.
        Type(line.valueField, "-");
        Assert.Equal([new(tileId, 0)], Level.LogicProvider.TileProbabilities);

        Type(line.valueField, "5");
        Assert.Equal([new(tileId, 5)], Level.LogicProvider.TileProbabilities);
    }

    [Fact]
    public void Opening_another_level_shows_its_own_board_and_settings()
    {
        Lay(Plain, (4, 4));
        Player.Click("Add a tile");

        var other = new LevelData { Name = "Other" };
        other.LogicProvider.TileProbabilities = [new(Bush, 3), new(Gem, 2)];
        Scene.Find<LevelEditorView>()!.PresentData(other);
        Host.Run(0.5);
        // The plain tile laid in the previous level must not show up here, nor may the line added
        // to its tile list.
        Assert.DoesNotContain(Grid.Sockets, static cell => cell.IsOccupied);
        var lines = Tab<TileGenerationLevelEditorConfigTab>().tileProbabilitiesField.Items;
        Assert.Equal([new(Bush, 3), new(Gem, 2)], lines.Select(static item => item.GetData()));

        var figures = other.LogicProvider.DynamicLevelConfig!;
        Assert.Equal("0", figures.Id);
        // Up to this threshold the start index stays in force, so figures do not get easier before
        // 999 attempts.
        Assert.Equal(999, figures.LoseThreshold);
        Assert.Equal(1, figures.LoseStep);
        Assert.Equal(0, figures.StartIndex);
    }

    [Fact]
    public void An_unknown_figure_set_config_is_replaced_by_the_displayed_one()
    {
        var level = new LevelData();
        // No figure set config has the ID 77, so the field falls back to the one it displays. The
        // start index is valid there and is kept.
        level.LogicProvider.DynamicLevelConfig = new() { Id = "77", StartIndex = 1 };

        Scene.Find<LevelEditorView>()!.PresentData(level);
        Host.Run(0.5);

        Assert.Equal("Normal", Tab<FigureSetLevelEditorConfigTab>().figureSetDynamicConfigField.SelectedText);
        Assert.Equal("0", level.LogicProvider.DynamicLevelConfig.Id);
        Assert.Equal(1, level.LogicProvider.DynamicLevelConfig.StartIndex);
    }

    [Fact]
    public void Figure_sets_are_selected_by_name_and_get_easier_as_configured()
    {
        var tab = Tab<FigureSetLevelEditorConfigTab>();
        var field = tab.startFigureSetField;
        Player.Click(field.Rectangle);
        // Moves from the first set to the second, which is stored as start index 1.
        Press(Key.Down);
        Press(Key.Return);
        Assert.Equal("Slightly easier", field.SelectedText);

        Type(tab.lossesBeforeFigureSetDynamicConfigAppliedField, "4");
        Type(tab.dynamicStepPerLossField, "0.5");
        var settings = Level.LogicProvider.DynamicLevelConfig!;
        Assert.Equal(1, settings.StartIndex);
        Assert.Equal(4, settings.LoseThreshold);
        Assert.Equal(0.5f, settings.LoseStep);

        // The start index counts within the chosen sequence. As the selected set is missing from
        // this one, the selection returns to its first set, index 0.
        tab.figureSetDynamicConfigField.Value = 1;   // a sequence that does not contain this set
        Assert.Equal("Trickiest", field.SelectedText);
        Assert.Equal(0, settings.StartIndex);
    }

    [Fact]
    public void The_first_search_result_is_scrolled_into_view()
    {
        Player.Click("Add a goal");
        var tiles = Tab<GoalsLevelEditorConfigTab>().goalsField.Items[0].tileType;
        // Selecting the last option makes the list open scrolled to its end, so the first result
        // would be out of view unless the search scrolls back.
        tiles.Value = tiles.Options.Count - 1;

        Player.Click(tiles.Rectangle);
        InputFeed.Type("gem");
        Host.Run(0.5);
        var firstResult = tiles.GetAllInChildren<Toggle>().First(static line => line.Object.ActiveInHierarchy);
        // The click goes to a place on the screen, so it only hits the line if that is really
        // visible.
        Player.Click(firstResult.Rectangle);

        Assert.Equal("Gem ID: 1", tiles.SelectedText);
    }

    /// <summary>In Turkish, "i" is not the lowercase of "I".</summary>
    [Fact]
    public void The_search_ignores_case_on_Turkish_systems_too()
    {
        // Under this culture "I" is lowered to a dotless i, so a culture-sensitive search for
        // "ice" would not find "Ice".
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("tr");
        Player.Click("Add a goal");
        var tiles = Tab<GoalsLevelEditorConfigTab>().goalsField.Items[0].tileType;

        Player.Click(tiles.Rectangle);
        InputFeed.Type("ice");
        // The first Return moves from the search text to the first result, and the second one
        // selects it.
        Press(Key.Return);
        Press(Key.Return);

        Assert.Equal("Ice ID: 500", tiles.SelectedText);
    }

    [Fact]
    public void The_down_key_stops_at_the_last_search_result()
    {
        Player.Click("Add a goal");
        var tiles = Tab<GoalsLevelEditorConfigTab>().goalsField.Items[0].tileType;

        Player.Click(tiles.Rectangle);
        // Leaves a single result, so Down has nowhere to go and Return must still select gem 12.
        InputFeed.Type("ID: 12");
        Press(Key.Return);
        Press(Key.Down);
        Press(Key.Return);

        Assert.Equal("Gem ID: 12", tiles.SelectedText);
    }

    [Fact]
    public void Tab_moves_through_the_fields_and_closes_an_open_list()
    {
        var general = Tab<GeneralLevelEditorConfigTab>();
        var figures = Tab<FigureSetLevelEditorConfigTab>();

        Player.Click(general.levelNameField.Rectangle);
        // Up on the first field wraps around to the last, and Tab then wraps forward to the first
        // again.
        Press(Key.Up);    // continues with the last field
        Press(Key.Tab);
        Assert.Same(general.levelNameField, Focus.Current);
        Press(Key.Down);
        Assert.Same(general.seedField, Focus.Current);

        // Reaching a dropdown by key opens its list at once. While it is open, Down moves within
        // the list; Tab closes it and goes on to the next field.
        Press(Key.Tab);
        Assert.True(figures.figureSetDynamicConfigField.IsOpen);
        Press(Key.Down);   // handled by the list
        Assert.True(figures.figureSetDynamicConfigField.IsOpen);

        Press(Key.Tab);
        Assert.False(figures.figureSetDynamicConfigField.IsOpen);
        Assert.Same(figures.lossesBeforeFigureSetDynamicConfigAppliedField, Focus.Current);

        Press(Key.Up);
        Assert.True(figures.figureSetDynamicConfigField.IsOpen);
    }

    [Fact]
    public void A_goal_for_an_unknown_tile_is_kept_until_it_is_replaced()
    {
        var level = new LevelData();
        level.LogicProvider.WinConditions.Collect = new() { [1] = 8, [9999] = 6 };
        Scene.Find<LevelEditorView>()!.PresentData(level);
        Host.Run(0.5);

        var goals = Tab<GoalsLevelEditorConfigTab>().goalsField.Items;
        // Editing one goal must carry the unknown 9999 along unchanged, although no option exists
        // for it.
        Type(goals[0].valueField, "5");
        Assert.Equal(new Dictionary<int, int> { [1] = 5, [9999] = 6 }, level.LogicProvider.WinConditions.Collect);

        Player.Click(goals[1].tileType.Rectangle);
        InputFeed.Type("ID: 12");
        Press(Key.Return);
        Press(Key.Return);
        // Choosing a known tile replaces only the ID; the amount of 6 stays with the line.
        Assert.Equal(new Dictionary<int, int> { [1] = 5, [12] = 6 }, level.LogicProvider.WinConditions.Collect);
    }
}
