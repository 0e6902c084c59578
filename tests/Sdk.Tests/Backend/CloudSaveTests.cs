using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class CloudSaveTests : ServerTest
{
    readonly List<(long Device, long Other)> conflicts = [];
    readonly Dictionary<string, string[]> computers = [];
    string present = "desk";

    public CloudSaveTests() => Wait(1);

    static CloudSave Save => SDK.CloudSave;

    void Upload() => Finish(Save.SaveToCloud());

    /// <summary>The documents of the one upload since the last look.</summary>
    string TakeSaved()
    {
        var save = Convert.FromBase64String((string)TakeRequests("/save").Single().Body["save"]!);
        return JObject.Parse(Encoding.UTF8.GetString(save))["data"]!.ToString(Formatting.None);
    }

    /// <summary>The player sits down at another computer, where the same account plays with files of its own.</summary>
    void GoTo(string computer, bool startsUp = true)
    {
        string[] own = ["QRV_GameServer_InstallId", "QRV_CloudSave_KeysState", "QRV_CloudSave_Progress"];
        computers[present] = [.. own.Select(static key => Prefs.GetString(key))];
        Directory.Move(Save.SavePath, Save.SavePath + present);
        present = computer;
        foreach (var (key, value) in own.Zip(computers.GetValueOrDefault(computer) ?? [computer, "", ""])) Prefs.SetString(key, value);
        if (Directory.Exists(Save.SavePath + computer)) Directory.Move(Save.SavePath + computer, Save.SavePath);
        Prefs.Save();
        SDK.CloudSave = new();
        if (!startsUp) return;
        Client.ForceReinit();
        Wait(3);
    }

    /// <summary>Another install has gone on with the player's save.</summary>
    void MeetNewerSave()
    {
        Save.CloudSaveConflict += (device, other) => conflicts.Add((device.Version, other.Version));
        Save.Init(new() { Version = 9, InstallId = "other" });
    }

    [Fact]
    public void Changed_documents_are_sent_until_the_server_has_them()
    {
        Save.Save("coins", 5);
        Save.Save("a \"quoted\" key", "text");
        Save.Save("gone", 1);
        File.Delete(Path.Combine(Save.SavePath, "gone.json"));
        Program.Gate.Instead = Faults.Only("/save", Faults.Status(500));
        var upload = Save.SaveToCloud();
        Wait(0.5);
        Save.Save("coins", 6);
        Assert.Single(TakeRequests("/save"));
        Program.Gate.Instead = null;
        Wait(2);
        Assert.True(upload.IsCompletedSuccessfully);
        Assert.Equal("""{"coins":6,"a \"quoted\" key":"text"}""", TakeSaved());

        Upload();   // changed while the upload ran
        Assert.Equal("""{"coins":6}""", TakeSaved());
        Upload();
        Assert.Empty(TakeRequests("/save"));
    }

    [Fact]
    public void A_newer_save_of_this_install_is_no_conflict()
    {
        Save.CloudSaveConflict += (_, _) => conflicts.Add(default);
        Save.Init(new() { Version = 5, InstallId = Client.InstallId });
        Save.Init(new() { Version = 5, InstallId = "other" });
        Assert.Empty(conflicts);
    }

    [Fact]
    public void The_save_of_another_install_waits_for_the_players_choice()
    {
        Save.Save("coins", 5);
        Upload();
        Save.Save("coins", 6);
        Save.Save("local", 1);
        MeetNewerSave();
        Assert.Equal([(1, 9)], conflicts);
        TakeRequests("");
        Upload();
        Assert.Empty(TakeRequests("/save"));

        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal((5, false, 0), (Save.Load("coins", 0), Save.HasKey("local"), Save.Load("local", 0)));
        Upload();
        Assert.Empty(TakeRequests("/save"));
    }

    [Fact]
    public void Two_computers_hand_the_save_to_each_other()
    {
        string[] day = ["2026-06-01T00:00:00+02:00"];
        Save.Save("day", day);
        Save.Save("coins", 5);
        Upload();
        foreach (var (computer, coins) in new[] { ("laptop", 6), ("desk", 7), ("laptop", 8) })
        {
            GoTo(computer);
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
    public void What_another_computer_has_saved_is_not_written_over(bool restarts)
    {
        Save.Save("coins", 5);
        Upload();
        GoTo("laptop");
        Finish(Save.ResolveCloudSaveConflictUsingServerVersion());
        Save.Save("coins", 6);
        Upload();
        GoTo("desk", startsUp: false);
        if (restarts) Reconnect();
        Save.CloudSaveConflict += (device, other) => conflicts.Add((device.Version, other.Version));
        Save.Save("coins", 50);
        var upload = Save.SaveToCloud();   // before the server could tell of the other save
        Wait(10);
        Assert.True(upload.IsCompletedSuccessfully);
        Assert.Contains((1, 2), conflicts);
        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal(6, Save.Load("coins", 0));
    }

    [Fact]
    public void A_server_without_a_save_takes_none_away()
    {
        Save.Save("coins", 5);
        Assert.False(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(5, Save.Load("coins", 0));
    }

    [Fact]
    public void The_devices_save_is_sent_whole_when_the_player_keeps_it()
    {
        Save.Save("coins", 5);
        Upload();
        MeetNewerSave();
        Save.ResolveCloudSaveConflictUsingClientVersion();
        TakeRequests("");
        Upload();
        Assert.Equal("""{"coins":5}""", TakeSaved());
    }

    [Fact]
    public void No_document_of_the_server_leaves_its_folder()
    {
        var save = """{"progress":{"version":3},"data":{"../../outside":1,"inside":2}}""";
        var request = new SaveCallRequest { Save = Convert.ToBase64String(Encoding.UTF8.GetBytes(save)) };
        Finish(Client.Call<SaveCallRequest, SaveCallResponse>("/save", request));
        Assert.True(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(2, Save.Load("inside", 0));
        Assert.Empty(Directory.GetFiles(Folders.Root, "outside*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_save_that_cannot_be_read_changes_nothing()
    {
        Save.Save("coins", 5);
        Program.Gate.Instead = Faults.Nonsense;
        Assert.False(Finish(Save.LoadFullSaveFromServer()));
        Assert.Equal(5, Save.Load("coins", 0));
    }

    [Fact]
    public void A_crash_between_two_saves_leaves_the_one_before()
    {
        Save.Save("coins", 5);
        Directory.Move(Save.SavePath, Save.SavePath + ".old");
        Reconnect();
        Assert.Equal(5, Save.Load("coins", 0));
    }
}
