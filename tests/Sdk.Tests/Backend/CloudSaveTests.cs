using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class CloudSaveTests : ServerTest
{
    readonly List<(long Device, long Other)> conflicts = [];
    /// <summary>The preferences of the other computers, by name.</summary>
    readonly Dictionary<string, string[]> otherComputers = [];
    string currentComputer = "desk";

    public CloudSaveTests() => Wait(1);

    static CloudSave Save => SDK.CloudSave;

    void Upload() => Finish(Save.SaveToCloud());

    /// <summary>Returns the documents of the one upload since the last call.</summary>
    string TakeSaved()
    {
        var save = Convert.FromBase64String((string)TakeRequests("/save").Single().Body["save"]!);
        return JObject.Parse(Encoding.UTF8.GetString(save))["data"]!.ToString(Formatting.None);
    }

    /// <summary>
    /// Simulates another computer of the player: the same account, but an install and files of its own.
    /// </summary>
    void SwitchTo(string computer, bool startsUp = true)
    {
        string[] ownKeys = ["QRV_GameServer_InstallId", "QRV_CloudSave_KeysState", "QRV_CloudSave_Progress"];
        otherComputers[currentComputer] = [.. ownKeys.Select(static key => Prefs.GetString(key))];
        Directory.Move(Save.SavePath, Save.SavePath + currentComputer);

        currentComputer = computer;
        var values = otherComputers.GetValueOrDefault(computer) ?? [computer, "", ""];
        foreach (var (key, value) in ownKeys.Zip(values)) Prefs.SetString(key, value);
        if (Directory.Exists(Save.SavePath + computer)) Directory.Move(Save.SavePath + computer, Save.SavePath);
        Prefs.Save();

        SDK.CloudSave = new();
        if (!startsUp) return;

        Client.ForceReinit();
        Wait(3);
    }

    /// <summary>Uploads a save with 5 coins from this computer, and then one with 6 from a laptop.</summary>
    void UploadFromBothComputers()
    {
        Save.Save("coins", 5);
        Upload();

        SwitchTo("laptop");
        Finish(Save.ResolveCloudSaveConflictUsingServerVersion());
        Save.Save("coins", 6);
        Upload();
    }

    [Fact]
    public void Changed_documents_are_uploaded_until_the_server_accepts_them_even_after_a_restart()
    {
        Save.Save("coins", 5);
        Save.Save("a \"quoted\" key", "text");
        Save.Save("gone", 1);
        File.Delete(Path.Combine(Save.SavePath, "gone.json"));

        Program.Proxy.Interceptor = Faults.ForPath("/save", Faults.Status(500));
        var upload = Save.SaveToCloud();
        Wait(0.5);
        Save.Save("coins", 6);
        Assert.Single(TakeRequests("/save"));

        Program.Proxy.Interceptor = null;
        Wait(2);
        Assert.True(upload.IsCompletedSuccessfully);
        Assert.Equal("""{"coins":6,"a \"quoted\" key":"text"}""", TakeSaved());

        Upload();   // the coins changed during the first upload
        Assert.Equal("""{"coins":6}""", TakeSaved());

        Upload();
        Assert.Empty(TakeRequests("/save"));

        Save.Save("coins", 7);
        Reconnect();
        Upload();
        Assert.Equal("""{"coins":7}""", TakeSaved());
    }

    [Fact]
    public void A_newer_save_from_the_same_install_is_no_conflict()
    {
        Save.CloudSaveConflict += (_, _) => conflicts.Add(default);
        Save.Init(new() { Version = 5, InstallId = Client.InstallId });
        Save.Init(new() { Version = 5, InstallId = "other" });
        Assert.Empty(conflicts);
    }

    [Fact]
    public void A_newer_save_from_another_install_blocks_uploads_until_the_player_chooses()
    {
        Save.Save("coins", 5);
        Upload();

        Save.Save("coins", 6);
        Save.Save("local", 1);
        Save.CloudSaveConflict += (device, other) => conflicts.Add((device.Version, other.Version));
        Save.Init(new() { Version = 9, InstallId = "other" });   // as after an init call
        Assert.Equal([(1, 9)], conflicts);

        TakeRequests("");
        Upload();
        Assert.Empty(TakeRequests("/save"));

        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal(5, Save.Load("coins", 0));
        Assert.False(Save.HasKey("local"));
        Assert.Equal(0, Save.Load("local", 0));

        Upload();
        Assert.Empty(TakeRequests("/save"));
    }

    [Fact]
    public void Two_computers_can_take_turns_with_one_save()
    {
        string[] day = ["2026-06-01T00:00:00+02:00"];
        Save.Save("day", day);
        Save.Save("coins", 5);
        Upload();

        foreach (var (computer, coins) in new[] { ("laptop", 6), ("desk", 7), ("laptop", 8) })
        {
            SwitchTo(computer);
            Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
            Assert.Equal(coins - 1, Save.Load("coins", 0));
            Assert.Equal(day, Save.Load<string[]>("day", null));

            Save.Save("coins", coins);
            Upload();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_newer_save_from_another_computer_is_not_overwritten(bool restarts)
    {
        UploadFromBothComputers();
        SwitchTo("desk", startsUp: false);
        if (restarts) Reconnect();
        Save.CloudSaveConflict += (device, other) => conflicts.Add((device.Version, other.Version));

        Save.Save("coins", 50);
        var upload = Save.SaveToCloud();   // before the client knows of the newer save
        Wait(10);
        Assert.True(upload.IsCompletedSuccessfully);
        Assert.Contains((1, 2), conflicts);

        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal(6, Save.Load("coins", 0));

        Reconnect();   // must not cause the same conflict again, which would prevent uploads
        TakeRequests("");
        Save.Save("coins", 7);
        Upload();
        Assert.Equal("""{"coins":7}""", TakeSaved());
    }

    [Fact]
    public void Loading_from_a_server_without_a_save_keeps_the_local_one()
    {
        Save.Save("coins", 5);
        Assert.False(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(5, Save.Load("coins", 0));
    }

    [Fact]
    public void Keeping_the_local_save_replaces_the_newer_one_on_the_server()
    {
        UploadFromBothComputers();
        SwitchTo("desk");
        Save.ResolveCloudSaveConflictUsingClientVersion();
        Upload();
        Assert.True(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(5, Save.Load("coins", 0));
    }

    [Fact]
    public void Documents_from_the_server_cannot_be_written_outside_the_save_folder()
    {
        var save = """{"progress":{"version":3},"data":{"../../outside":1,"inside":2}}""";
        var request = new SaveCallRequest { Save = Convert.ToBase64String(Encoding.UTF8.GetBytes(save)) };
        Finish(Client.Call<SaveCallRequest, SaveCallResponse>("/save", request));

        Assert.True(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(2, Save.Load("inside", 0));
        Assert.Empty(Directory.GetFiles(Folders.Root, "outside*", SearchOption.AllDirectories));
    }

    [Fact]
    public void An_unreadable_server_save_changes_nothing()
    {
        Save.Save("coins", 5);
        Program.Proxy.Interceptor = Faults.Malformed;
        Assert.False(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(5, Save.Load("coins", 0));
    }

    [Fact]
    public void A_crash_while_replacing_the_save_keeps_the_previous_one()
    {
        Save.Save("coins", 5);
        Directory.Move(Save.SavePath, Save.SavePath + ".old");

        Reconnect();
        Assert.Equal(5, Save.Load("coins", 0));
    }
}
