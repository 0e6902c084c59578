/*
 * Makes the server, the files or the input fail and checks what the editor reports and what stays
 * stored. Server faults are injected through the interceptor of the program's proxy, which stays
 * in force until it is set to null, so the helpers set it for one request sequence and clear it
 * afterwards. Most server tests begin with OpenFirst, whose loaded level is the one that a later
 * save must hit. The file tests write into the test's root folder, either through the editor or
 * directly with a storage object.
 */
using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>How the level editor handles errors, such as failures of the server.</summary>
public sealed class EditorFailureTests : LevelStorageTest
{
    // The IDs of the first two levels of the first journey
    const int First = 11001;
    const int Second = 11002;

    IDataTransferLayer Levels => Editor.Resolve<IDataTransferLayer>();

    /// <summary>
    /// Besides loading the level, this leaves "Journey 1" as the selected bank, so later loads in
    /// these tests go straight to the list of levels.
    /// </summary>
    LevelData OpenFirst()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var loading = Levels.Load();
        Choose("Select bank", "Journey 1");
        Choose("Select level...", NameOf(journey: 1, 1));
        return Finish(loading);
    }

    /// <summary>
    /// Asks the levels API directly instead of loading through the editor, so the check opens no
    /// pages. It needs a proxy without a fault for this path.
    /// </summary>
    string NameOnServer(int id) => Finish(Editor.Resolve<ILevelsAPI>().GetLevel(new(id, "journey"))).name!;

    [Fact]
    public void A_level_can_be_saved_later_if_saving_to_the_server_fails()
    {
        var level = OpenFirst();
        level.Name = "Mine";
        AssertSavingFails(Faults.Status(500), "Result: Code: 500, Text: ");
        AssertSavingFails(Faults.Unreachable, "Result: Code: 0, Text: The server cannot be reached");
        AssertSavingFails(Faults.Malformed, "Unexpected character");
        // The old name shows that none of the three failed attempts changed the level on the
        // server.
        Assert.Equal(NameOf(journey: 1, 1), NameOnServer(First));

        Finish(Levels.Save(level));
        Assert.Equal("Mine", NameOnServer(First));

        // Puts the fault in place for a single save and then removes it, so that the following
        // requests reach the server again. The exception type is left open because the three
        // faults fail in different ways: an error status, no connection and an unreadable answer.
        void AssertSavingFails(RequestInterceptor fault, string message)
        {
            Program.Proxy.Interceptor = fault;
            var exception = Assert.ThrowsAny<Exception>(() => Finish(Levels.Save(level)));
            Assert.Contains(message, exception.Message);
            Program.Proxy.Interceptor = null;
        }
    }

    [Fact]
    public void A_level_can_be_saved_with_a_shorter_name_if_the_server_rejects_a_long_one()
    {
        var level = OpenFirst();
        level.Name = new('x', 300);
        var rejection = Assert.Throws<UnprocessableEntityException>(() => Finish(Levels.Save(level)));
        Assert.StartsWith("""{"name":""", rejection.Message);

        level.Name = "Mine";
        Finish(Levels.Save(level));
        Assert.Equal("Mine", NameOnServer(First));
    }

    /// <summary>
    /// A load that fails must leave the first level as the target of the next save. If the target
    /// had moved to 11002, "Mine" would appear there, which is why both names are checked at the
    /// end.
    /// </summary>
    [Fact]
    public void A_failed_load_does_not_change_which_level_is_saved()
    {
        var level = OpenFirst();
        level.Name = "Mine";
        AssertLoadingSecondFails(Faults.Status(500), "Code: 500, Text: ");
        AssertLoadingSecondFails(
            Faults.RespondWith("""{ "name": "Bare" }"""), "The level 11002 \"Bare\" has no configuration");

        Finish(Levels.Save(level));
        Assert.Equal("Mine", NameOnServer(First));
        Assert.Equal(NameOf(journey: 1, 2), NameOnServer(Second));

        void AssertLoadingSecondFails(RequestInterceptor fault, string message)
        {
            // The fault is limited to the path of the second level. The list of levels can
            // therefore still be shown, and the load fails just when the level itself is fetched.
            Program.Proxy.Interceptor = Faults.ForPath($"/levels/{Second}", fault);
            var loading = Levels.Load();
            Choose("Select level...", NameOf(journey: 1, 2));
            var exception = Assert.ThrowsAny<Exception>(() => Finish(loading));
            Assert.Equal(message, exception.Message);
            Program.Proxy.Interceptor = null;
        }
    }

    /// <summary>The editor cannot be used while a level is loading.</summary>
    [Fact]
    public void Requests_to_an_unresponsive_server_time_out_after_half_a_minute()
    {
        var level = OpenFirst();
        Program.Proxy.Interceptor = Faults.NoResponse;

        var loading = Levels.Load();
        var saving = Levels.Save(level);
        // Both requests are already waiting when the clock jumps, so one step of 31 seconds takes
        // them both past the limit of 30. The short run afterwards gives the tasks time to end.
        Host.Clock.Advance(31);
        Host.Run(0.2);

        // A task wraps its exception in an AggregateException, so the actual one is the inner
        // exception.
        Assert.IsType<UnreachableServerException>(loading.Exception?.InnerException);
        Assert.IsType<UnreachableServerException>(saving.Exception?.InnerException);
    }

    [Fact]
    public void Exceptions_are_shown_until_the_designer_closes_them()
    {
        Start();
        var panel = ExceptionDisplay.Build();
        var display = panel.Get<ExceptionDisplay>()!;
        Scene.Find<Canvas>()!.Object.With(panel);
        Editor.Inject(panel);
        // An error that is merely logged, without an exception, must not open the panel.
        Log.Error("no exception");
        Assert.False(panel.ActiveSelf);

        TaskExtensions.RunTask(static () => throw new UnknownTokenException());
        Host.Run(0.2);
        Assert.True(panel.ActiveSelf);
        Assert.Equal("The server rejected the token", display.title.Text);

        // The panel is still open from the first exception; the second replaces its content. An
        // unknown token has a title of its own, while this type gets the general one.
        TaskExtensions.RunTask(static () => throw new InvalidOperationException("The level is not saved"));
        Host.Run(0.2);
        Assert.Equal("Something went wrong", display.title.Text);
        Assert.StartsWith(
            "InvalidOperationException: The level is not saved\n\n<color=#808080>   at ", display.exceptionText.Text);

        // Copies the type and the message without the grey stack trace that the panel shows below
        // them.
        Player.Click("Copy");
        Assert.Equal("InvalidOperationException: The level is not saved", App.Clipboard);
        Player.Click("Close");
        Assert.False(panel.ActiveSelf);
    }

    [Fact]
    public void A_damaged_file_index_causes_an_error_and_is_not_overwritten()
    {
        // The text ends in the middle of a string, so it cannot be parsed as JSON.
        const string damaged = """{"journey":["data_journey_2000""";
        DataLayerInstaller.UseRemoteEnvironment = false;
        var index = Path.Combine(Folders.Root, "LevelEditorData", LocalBanksAPI.FilenameBanksData);
        Directory.CreateDirectory(Path.GetDirectoryName(index)!);
        File.WriteAllText(index, damaged);
        Start();

        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(() => Finish(Levels.Load()));
        // Creating a level has to extend the index. If an unreadable index were treated as empty
        // here, the new one would replace it and the banks it listed would be lost.
        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(
            () => Finish(Editor.Resolve<ILevelsAPI>().CreateLevel(new("journey", 417, "Mine", new()))));
        Assert.Equal(damaged, File.ReadAllText(index));
    }

    [Fact]
    public void Loading_fails_until_the_index_contains_a_bank()
    {
        DataLayerInstaller.UseRemoteEnvironment = false;
        Start();
        // This index is valid JSON but lists no banks, so the load fails with a different
        // exception than for a damaged index.
        Finish(Editor.Resolve<ILevelEditorDataStorage>().Save(LocalBanksAPI.FilenameBanksData, "{}"));
        Assert.Throws<InvalidOperationException>(() => Finish(Levels.Load()));

        // Creating a level in a bank that the index does not know yet adds that bank, which gives
        // the next load something to open.
        Finish(Editor.Resolve<ILevelsAPI>().CreateLevel(new("bonus", 417, "Mine", new())));
        OpenEditor();   // reads the index again
        Assert.Equal("Mine", Finish(Levels.Load()).Name);
    }

    /// <summary>
    /// The first name climbs out of the folder; the second is absolute, and Path.Combine would drop
    /// the root folder in front of it. Saving and loading must both refuse them.
    /// </summary>
    [Theory]
    [InlineData("../accounts")]
    [InlineData("/etc/passwd")]
    public void File_names_that_point_outside_the_folder_are_rejected(string name)
    {
        var storage = new LevelEditorDataStorage(Folders.Root);
        Assert.Throws<ArgumentException>(() => Finish(storage.Save(name, "x")));
        Assert.Throws<ArgumentException>(() => Finish(storage.Load(name)));
    }

    [Fact]
    public void A_file_that_cannot_be_written_causes_an_error()
    {
        var storage = new LevelEditorDataStorage(Folders.Root);
        Directory.CreateDirectory(Path.Combine(Folders.Root, "level.json"));   // no file can replace it
        // SystemException is the common base of IOException and UnauthorizedAccessException, so
        // the test does not depend on which of them the platform throws.
        Assert.ThrowsAny<SystemException>(() => Finish(storage.Save("level.json", "x")));
    }
}
