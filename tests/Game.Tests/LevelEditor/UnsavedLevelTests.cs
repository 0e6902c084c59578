/*
 * Covers the moments at which a designer could lose changes: opening another level, closing the
 * window, and saving that fails or is still under way. The tests edit the level through its fields
 * or the board, then use the shortcuts or App.TryClose and read the dialog on top of the
 * navigation stack. App.MayClose tells whether there is something left to ask about. Server faults
 * are set through the proxy's interceptor before the step they should hit, and setting it to null
 * restores normal answers.
 */
using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Game.Tests;

/// <summary>Unsaved changes to a level are not lost by accident.</summary>
public sealed class UnsavedLevelTests : LevelEditorTest
{
    const string Question = "Save your changes?";

    /// <summary>
    /// Looks at the topmost screen alone. The result is null if the stack is empty or another kind
    /// of screen is on top.
    /// </summary>
    static string? DialogTitle => Navigation.Stack is [.., DebugScreen page] ? page.Intent!.WindowTitle : null;

    [Fact]
    public void Opening_another_level_requires_saving_or_discarding_the_changes()
    {
        Type(Tab<GeneralLevelEditorConfigTab>().seedField, "42");
        Press(Key.LeftControl, Key.O);
        Assert.Equal(Question, DialogTitle);

        InputFeed.Type("7");   // must not reach the text field behind the dialog
        PressEscape();
        Assert.Empty(Navigation.Stack);
        // If the dialog had let the 7 through, the seed would have changed, for example to 427.
        Assert.Equal(42, Level.LogicProvider.Seed);

        // Escape neither saved nor discarded the changes, so the question has to come back.
        Press(Key.LeftControl, Key.O);
        Assert.Equal(Question, DialogTitle);
    }

    [Fact]
    public void Another_level_can_be_opened_without_a_question_once_the_changes_are_saved()
    {
        var seed = Tab<GeneralLevelEditorConfigTab>().seedField;
        Type(seed, "42");
        Press(Key.LeftControl, Key.O);
        Choose("Save changes");
        Host.Run(1);
        PressEscape();   // keeps the current level instead of selecting another
        Host.Run(1);
        Assert.Equal("42", seed.Text);

        Press(Key.LeftControl, Key.O);
        // With nothing left to save, the shortcut leads straight to the selection of a level.
        Assert.Equal("Select level...", DialogTitle);
        AssertNothingFailed();
    }

    /// <summary>
    /// Missing settings are filled in when a level is opened, which must not count as a change by the designer.
    /// </summary>
    [Fact]
    public void An_unmodified_level_can_be_closed_without_saving()
    {
        Level.LogicProvider.DynamicLevelConfig = null;
        // Saving makes the missing setting part of the stored level. Without it, the null would
        // itself be an unsaved change and the next shortcut would bring up the question.
        Press(Key.LeftControl, Key.S);
        Press(Key.LeftControl, Key.O);
        Choose(LevelName);
        Assert.NotNull(Level.LogicProvider.DynamicLevelConfig);
        Assert.True(App.MayClose!());
    }

    /// <summary>Saving the discarded changes at this moment would write them into the other level.</summary>
    [Fact]
    public void Closing_the_window_while_another_level_is_loading_does_not_ask_about_discarded_changes()
    {
        Type(Tab<GeneralLevelEditorConfigTab>().seedField, "42");
        // The request for /configs never gets a response, so the other level is still loading when
        // MayClose is called.
        Program.Proxy.Interceptor = Server.Faults.ForPath("/configs", Server.Faults.NoResponse);
        Press(Key.LeftControl, Key.O);
        Choose("Discard changes");
        Host.Run(1);
        Choose(LevelStorageTest.NameOf(journey: 1, 2));
        Host.Run(1);
        Assert.True(App.MayClose!());
    }

    [Fact]
    public void A_level_can_be_saved_after_the_figure_sets_could_not_be_loaded_and_saving_failed_once()
    {
        // At first just /configs fails. The error is shown, but the level itself still opens under
        // its name.
        Program.Proxy.Interceptor = Server.Faults.ForPath("/configs", Server.Faults.Status(500));
        Press(Key.LeftControl, Key.O);
        Choose(LevelStorageTest.NameOf(journey: 1, 2));
        Host.Run(1);
        Assert.True(Navigation.errors.Object.ActiveSelf);
        PressEscape();

        Assert.Equal(LevelStorageTest.NameOf(journey: 1, 2), Level.Name);
        Type(Tab<GeneralLevelEditorConfigTab>().seedField, "42");
        // From here on each request fails, so the save does too. The change must remain unsaved
        // until the attempt after the interceptor is removed.
        Program.Proxy.Interceptor = Server.Faults.Status(500);
        Press(Key.LeftControl, Key.S);
        Assert.True(Navigation.errors.Object.ActiveSelf);
        PressEscape();

        Program.Proxy.Interceptor = null;
        Press(Key.LeftControl, Key.S);
        Assert.True(App.MayClose!());
    }

    [Fact]
    public void The_window_can_be_closed_without_a_question_after_a_test_game()
    {
        Player.Click("Play");
        Host.Run(2);
        PressEscape();
        Assert.True(App.MayClose!());
    }

    [Fact]
    public void Closing_the_window_asks_whether_to_save_the_changes()
    {
        Lay(Plain, (4, 4));
        // TryClose answers false at once, and the dialog is looked for after the host has run.
        Assert.False(App.TryClose());
        Assert.False(App.TryClose());   // does not ask a second time
        Host.Run(1);
        Assert.Equal(Question, DialogTitle);

        PressEscape();
        // One Escape empties the stack, which shows that the two attempts opened a single dialog.
        Assert.Empty(Navigation.Stack);

        Assert.False(App.TryClose());
        Host.Run(1);
        Assert.Equal(Question, DialogTitle);
    }

    [Fact]
    public void The_window_stays_open_until_the_changes_are_saved()
    {
        Lay(Plain, (4, 4));
        Program.Proxy.Interceptor = Server.Faults.Status(500);
        CloseAndSave();
        // A failed save must not close the window, since the changes exist nowhere else.
        Assert.False(Host.IsQuitRequested);
        Assert.True(Navigation.errors.Object.ActiveSelf);
        PressEscape();
        Assert.False(Navigation.errors.Object.ActiveSelf);

        Program.Proxy.Interceptor = null;
        CloseAndSave();
        Assert.True(Host.IsQuitRequested);
    }

    [Fact]
    public void Closing_the_window_also_saves_what_was_typed_during_the_last_save()
    {
        Type(Tab<GeneralLevelEditorConfigTab>().seedField, "4");
        // The first save carries seed 4. The 2 arrives while it is under way and makes the seed
        // 42, so the level has to count as changed again when that save succeeds.
        SaveWhileTyping("2");
        CloseAndSave();
        Assert.True(Host.IsQuitRequested);

        ReopenAfterRestart();
        Assert.Equal(42, Level.LogicProvider.Seed);
    }

    /// <summary>
    /// Expects unsaved changes: without them TryClose would not return false and the first
    /// assertion would fail. The last run gives the save time to end and the window time to close.
    /// </summary>
    void CloseAndSave()
    {
        Assert.False(App.TryClose());
        Host.Run(1);
        Choose("Save changes");
        Host.Run(1);
    }

    [Fact]
    public void The_level_cannot_be_edited_while_it_is_saved_before_closing()
    {
        Lay(Plain, (4, 4));
        App.TryClose();
        Host.Run(1);
        // Set before the choice, so that the save never ends and the attempt to lay a figure falls
        // into it.
        Program.Proxy.Interceptor = Server.Faults.NoResponse;
        Choose("Save changes");
        Host.Run(1);

        Lay(Plain, (5, 5));
        Assert.False(Cell(5, 5).IsOccupied);
    }

    /// <summary>Saves the level and enters the text before the server has responded.</summary>
    void SaveWhileTyping(string text)
    {
        InputFeed.Key(Key.LeftControl, true);
        InputFeed.Key(Key.S, true);
        // A single frame starts the save. The keys are released before typing, because with
        // Control held the text could be taken for shortcuts.
        Host.Frame();
        InputFeed.Key(Key.S, false);
        InputFeed.Key(Key.LeftControl, false);
        InputFeed.Type(text);
        Host.Run(0.5);
    }
}
