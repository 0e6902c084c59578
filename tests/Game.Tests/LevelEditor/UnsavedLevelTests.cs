using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>A level with changes is not lost by a wrong key.</summary>
public sealed class UnsavedLevelTests : DeskTest
{
    const string Question = "The level is not saved";

    static string? Shown => (Navigation.Stack is [.., DebugScreen page] ? page : null)?.Intent!.WindowTitle;

    [Fact]
    public void Another_level_comes_only_after_the_changes_are_saved_or_dropped()
    {
        var seed = Tab<GeneralLevelEditorConfigTab>().seedField;
        Type(seed, "42");
        Press(Key.LeftControl, Key.O);
        Assert.Equal(Question, Shown);

        InputFeed.Type("7");   // the field below does not get it
        PressEscape();
        Assert.Empty(Navigation.Stack);
        Assert.Equal(42, Level.LogicProvider.Seed);

        Press(Key.LeftControl, Key.O);
        Choose("Save it");
        Host.Run(1);
        PressEscape();   // no other level: the same again
        Host.Run(1);
        Assert.Equal("42", seed.Text);

        Press(Key.LeftControl, Key.O);
        Assert.Equal("Select level...", Shown);
        AssertNothingFailed();
    }

    /// <summary>What a level lacks is filled in when it is opened, which is no change of the designer's.</summary>
    [Fact]
    public void A_level_that_nobody_touched_is_not_asked_for()
    {
        Level.LogicProvider.DynamicLevelConfig = null;
        Press(Key.LeftControl, Key.S);
        Press(Key.LeftControl, Key.O);
        Choose(LevelName);
        Assert.NotNull(Level.LogicProvider.DynamicLevelConfig);
        Assert.True(App.MayClose!());
    }

    [Fact]
    public void A_level_that_is_still_on_its_way_keeps_no_window_open()
    {
        Program.Gate.Instead = Server.Faults.Only("/configs", Server.Faults.Silent);
        Press(Key.LeftControl, Key.O);
        Choose(EditorTest.NameOf(journey: 1, 2));
        Host.Run(1);
        Assert.Equal(EditorTest.NameOf(journey: 1, 2), Level.Name);
        Assert.True(App.MayClose!());
    }

    [Fact]
    public void The_window_closes_only_after_the_changes_are_saved_or_dropped()
    {
        Player.Click("Play");
        Host.Run(2);
        PressEscape();
        Assert.True(App.MayClose!());

        Lay(0, (4, 4));
        Assert.False(App.TryClose());
        Assert.False(App.TryClose());   // one question is enough
        Host.Run(1);
        PressEscape();
        Assert.Empty(Navigation.Stack);

        Program.Gate.Instead = Server.Faults.Status(500);
        Assert.False(App.TryClose());
        Host.Run(1);
        Choose("Save it");
        Assert.False(Host.IsQuitRequested);
        Assert.True(Navigation.errors.Object.ActiveSelf);
        PressEscape();
        Assert.False(Navigation.errors.Object.ActiveSelf);

        Program.Gate.Instead = null;
        Assert.False(App.TryClose());
        Host.Run(1);
        Choose("Save it");
        Host.Run(1);
        Assert.True(Host.IsQuitRequested);
    }
}
