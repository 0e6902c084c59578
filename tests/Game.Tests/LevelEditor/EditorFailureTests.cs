using Zorvane.Scripts.LevelEditor;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>How the level editor handles errors, such as failures of the server.</summary>
public sealed class EditorFailureTests : LevelStorageTest
{
    IDataTransferLayer Levels => Editor.Resolve<IDataTransferLayer>();

    LevelData OpenFirst()
    {
        Start(Program.BuiltInServer.DesignerToken.Text);
        var loading = Levels.Load();
        Choose("Select bank", "Journey 1");
        Choose("Select level...", NameOf(journey: 1, 1));
        return Finish(loading);
    }

    string NameOnServer(int id) => Finish(Editor.Resolve<ILevelsAPI>().GetLevel(new(id, "journey"))).name!;

    [Fact]
    public void A_level_can_be_saved_later_if_saving_to_the_server_fails()
    {
        var level = OpenFirst();
        level.Name = "Mine";
        var expected = new (RequestInterceptor Fault, string Message)[]
        {
            (Faults.Status(500), "Result: Code: 500, Text: "),
            (Faults.Unreachable, "Result: Code: 0, Text: The server cannot be reached"),
            (Faults.Malformed, "Unexpected character"),
        };
        foreach (var (fault, message) in expected)
        {
            Program.Proxy.Interceptor = fault;
            Assert.Contains(message, Assert.ThrowsAny<Exception>(() => Finish(Levels.Save(level))).Message);
        }
        Program.Proxy.Interceptor = null;
        Assert.Equal(NameOf(journey: 1, 1), NameOnServer(11001));
        var name = level.Name;
        level.Name = new('x', 300);
        Assert.StartsWith("""{"name":""", Assert.Throws<UnprocessableEntityException>(() => Finish(Levels.Save(level))).Message);

        level.Name = name;
        Finish(Levels.Save(level));
        Assert.Equal("Mine", NameOnServer(11001));
    }

    [Fact]
    public void A_failed_load_does_not_change_which_level_is_saved()
    {
        var level = OpenFirst();
        level.Name = "Mine";
        Program.Proxy.Interceptor = Faults.ForPath("/levels/11002", Faults.Status(500));
        var loading = Levels.Load();
        Choose("Select level...", NameOf(journey: 1, 2));
        Assert.Equal("Code: 500, Text: ", Assert.Throws<HttpRequestException>(() => Finish(loading)).Message);
        Program.Proxy.Interceptor = null;

        Finish(Levels.Save(level));
        Assert.Equal(("Mine", NameOf(journey: 1, 2)), (NameOnServer(11001), NameOnServer(11002)));
    }

    /// <summary>The editor cannot be used while a level is loading.</summary>
    [Fact]
    public void Requests_to_an_unresponsive_server_time_out_after_half_a_minute()
    {
        var level = OpenFirst();
        Program.Proxy.Interceptor = Faults.NoResponse;
        var loading = Levels.Load();
        var saving = Levels.Save(level);
        Host.Run(31);
        Assert.IsType<UnreachableServerException>(loading.Exception?.InnerException);
        Assert.IsType<UnreachableServerException>(saving.Exception?.InnerException);
    }

    [Fact]
    public void Exceptions_are_shown_until_the_designer_closes_them()
    {
        Start();
        var panel = ExceptionDisplay.Build();
        Scene.Find<Canvas>()!.Object.With(panel);
        Editor.Inject(panel);
        var shown = panel.Get<ExceptionDisplay>()!.exceptionText;
        Log.Error("no exception");
        Assert.False(panel.ActiveSelf);

        TaskExtensions.RunTask(static () => throw new UnknownTokenException());
        Host.Run(0.2);
        Assert.True(panel.ActiveSelf);
        Assert.Equal("The server rejected the token", panel.Get<ExceptionDisplay>()!.title.Text);
        TaskExtensions.RunTask(static () => throw new InvalidOperationException("The level is not saved"));
        Host.Run(0.2);
        Assert.Equal("Something went wrong", panel.Get<ExceptionDisplay>()!.title.Text);
        Assert.StartsWith("InvalidOperationException: The level is not saved\n\n<color=#808080>   at ", shown.Text);
        Player.Click("Copy");
        Assert.Equal("InvalidOperationException: The level is not saved", App.Clipboard);
        Player.Click("Close");
        Assert.False(panel.ActiveSelf);
    }

    [Fact]
    public void A_damaged_file_index_causes_an_error_and_is_not_overwritten()
    {
        DataLayerInstaller.UseRemoteEnvironment = false;
        var index = Path.Combine(Folders.Root, "LevelEditorData", LocalBanksAPI.FilenameBanksData);
        Directory.CreateDirectory(Path.GetDirectoryName(index)!);
        File.WriteAllText(index, """{"journey":["data_journey_2000""");
        Start();
        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(() => Finish(Levels.Load()));
        Assert.ThrowsAny<Newtonsoft.Json.JsonException>(
            () => Finish(Editor.Resolve<ILevelsAPI>().CreateLevel(new("journey", 417, "Mine", new()))));
        Assert.Equal("""{"journey":["data_journey_2000""", File.ReadAllText(index));
    }

    [Fact]
    public void Loading_fails_if_the_index_contains_no_banks()
    {
        DataLayerInstaller.UseRemoteEnvironment = false;
        Start();
        Finish(Editor.Resolve<ILevelEditorDataStorage>().Save(LocalBanksAPI.FilenameBanksData, "{}"));
        Assert.Throws<InvalidOperationException>(() => Finish(Levels.Load()));
    }

    [Theory]
    [InlineData("../accounts")]
    [InlineData("/etc/passwd")]
    public void File_names_that_point_outside_the_folder_are_rejected(string name)
    {
        DataLayerInstaller.UseRemoteEnvironment = false;
        Start();
        var storage = Editor.Resolve<ILevelEditorDataStorage>();
        Assert.Throws<ArgumentException>(() => Finish(storage.Save(name, "x")));
        Assert.Throws<ArgumentException>(() => Finish(storage.Load(name)));
    }
}
