/*
 * Tests how documents are saved locally, uploaded, and reconciled with a newer save on the server.
 * The path is always alike: Save stores a document, Upload sends the changed ones, and a newer
 * version from another install raises a conflict that blocks uploads until one of the two Resolve
 * methods is called. SwitchComputer plays a second computer by exchanging stored settings and
 * files. Faults set on the proxy simulate a failing server, and TakeUploaded decodes what was
 * really sent.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

public sealed class CloudSaveTests : ServerTest
{
    /// <summary>The versions of this computer's save and of the server's newer one, for each conflict.</summary>
    readonly List<(long Own, long Newer)> conflicts = [];

    public CloudSaveTests() => Wait(1);

    static CloudSave Save => SDK.CloudSave;

    void Upload() => Finish(Save.SaveToCloud());

    /// <summary>
    /// Subscribes to the current CloudSave object. SwitchComputer replaces that object, so this has
    /// to be called afterwards.
    /// </summary>
    void RecordConflicts() => Save.CloudSaveConflict += (own, newer) => conflicts.Add((own.Version, newer.Version));

    /// <summary>Returns the documents of the one upload since the last call.</summary>
    string TakeUploaded()
    {
        // Single makes the test fail if there was no upload or more than one. The save is JSON in
        // Base64, with the documents under "data".
        var save = Convert.FromBase64String((string)TakeRequests("/save").Single().Body["save"]!);
        return JObject.Parse(Encoding.UTF8.GetString(save))["data"]!.ToString(Formatting.None);
    }

    /// <summary>
    /// Continues on the player's other computer. It uses the same account, but has an install and files of its own.
    /// </summary>
    /// <param name="startsUp">Whether the game asks the server for newer saves, as at each launch.</param>
    void SwitchComputer(bool startsUp = true)
    {
        // Exchanges the values with those kept under "other ", so that a second switch brings back
        // the first computer.
        foreach (var key in new[] { "QRV_GameServer_InstallId", "QRV_CloudSave_KeysState", "QRV_CloudSave_Progress" })
        {
            var left = Prefs.GetString(key);
            Prefs.SetString(key, Prefs.GetString("other " + key));
            Prefs.SetString("other " + key, left);
        }
        Prefs.Save();

        var files = Save.SavePath;
        // Two folders cannot be exchanged in one step, hence the detour by ".left". At the first
        // switch there is no ".other" folder, so the other computer starts without files. The save
        // folder itself must exist, or the move throws.
        Directory.Move(files, files + ".left");
        if (Directory.Exists(files + ".other")) Directory.Move(files + ".other", files);
        Directory.Move(files + ".left", files + ".other");

        // A new object is needed, as the old one may still hold the state of the computer just
        // left.
        SDK.CloudSave = new();
        if (!startsUp) return;

        Client.ForceReinit();
        Wait(3);
    }

    /// <summary>Uploads a save with 5 coins from this computer, and then one with 6 from the other.</summary>
    void UploadFromBothComputers()
    {
        Save.Save("coins", 5);
        Upload();

        SwitchComputer();
        // The other computer first takes over version 1, so that its own upload becomes version 2.
        // The first computer still has version 1 when it returns.
        Finish(Save.ResolveCloudSaveConflictUsingServerVersion());
        Save.Save("coins", 6);
        Upload();
    }

    [Fact]
    public void A_failed_upload_is_repeated_with_the_newest_documents()
    {
        Program.Proxy.Interceptor = Faults.ForPath("/save", Faults.Status(500));
        Save.Save("coins", 5);
        var upload = Save.SaveToCloud();
        // Long enough for the first attempt, but too short for its repetition.
        Wait(0.5);
        Assert.Single(TakeRequests("/save"));

        Save.Save("coins", 6);
        Program.Proxy.Interceptor = null;
        Wait(2);
        // The task of the first call completes only with the repetition, which must send the 6
        // saved in the meantime and not the 5.
        Assert.True(upload.IsCompletedSuccessfully);
        Assert.Equal("""{"coins":6}""", TakeUploaded());

        Upload();   // again, because the coins changed during the first upload
        Assert.Equal("""{"coins":6}""", TakeUploaded());
    }

    [Fact]
    public void Only_changed_documents_are_uploaded_even_after_a_restart()
    {
        Save.Save("coins", 6);
        Save.Save("level", 3);
        Upload();
        TakeRequests("/save");

        Upload();
        Assert.Empty(TakeRequests("/save"));

        Save.Save("coins", 7);
        Reconnect();
        Upload();
        // The list of changed documents outlives the reconnection, and "level" stays out because
        // it was uploaded before.
        Assert.Equal("""{"coins":7}""", TakeUploaded());
    }

    [Fact]
    public void A_document_whose_file_is_missing_does_not_prevent_the_upload_of_others()
    {
        Save.Save("a \"quoted\" key", "text");
        Save.Save("gone", 1);
        // "gone" is still marked as changed but can no longer be read. The other key also checks
        // that quotes are escaped in the upload.
        File.Delete(Path.Combine(Save.SavePath, "gone.json"));
        Upload();
        Assert.Equal("""{"a \"quoted\" key":"text"}""", TakeUploaded());
    }

    [Fact]
    public void A_newer_save_from_the_same_install_is_no_conflict()
    {
        RecordConflicts();
        // The same install's version 5 is accepted silently and becomes the own version, so the
        // next call with 5 is not newer, even from another install.
        Save.Init(new() { Version = 5, InstallId = Client.InstallId });
        Save.Init(new() { Version = 5, InstallId = "other" });   // no longer newer
        Assert.Empty(conflicts);
    }

    [Fact]
    public void A_newer_save_from_another_install_blocks_uploads_until_the_player_chooses()
    {
        Save.Save("coins", 5);
        Upload();

        Save.Save("coins", 6);
        Save.Save("local", 1);
        RecordConflicts();
        Save.Init(new() { Version = 9, InstallId = "other" });   // as after an init call
        Assert.Equal([(1, 9)], conflicts);

        TakeRequests("");
        // Completes without sending anything, because the conflict is still open.
        Upload();
        Assert.Empty(TakeRequests("/save"));

        // The player chooses the server's save.
        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal(5, Save.Load("coins", 0));
        Assert.False(Save.HasKey("local"));
        Assert.Equal(0, Save.Load("local", 0));

        // Documents taken from the server do not count as changed, so there is nothing to upload.
        Upload();
        Assert.Empty(TakeRequests("/save"));
    }

    [Fact]
    public void Two_computers_can_take_turns_with_one_save()
    {
        // Newtonsoft.Json turns such strings into dates by default and could write them back
        // differently. The text must survive each exchange unchanged.
        string[] day = ["2026-06-01T00:00:00+02:00"];
        Save.Save("day", day);
        Save.Save("coins", 5);
        Upload();

        foreach (var coins in new[] { 6, 7, 8 })
        {
            SwitchComputer();
            Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
            // Each computer finds the coins of the other's last turn: before it saves 6, it loads
            // 5.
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
        SwitchComputer(startsUp: false);
        if (restarts) Reconnect();
        RecordConflicts();

        Save.Save("coins", 50);
        var upload = Save.SaveToCloud();   // before the client knows of the newer save
        Wait(10);
        Assert.True(upload.IsCompletedSuccessfully);
        // The own version is 1 and the server's is 2. The test does not demand that the conflict
        // is raised only once.
        Assert.Contains((1, 2), conflicts);

        Assert.True(Finish(Save.ResolveCloudSaveConflictUsingServerVersion()));
        Assert.Equal(6, Save.Load("coins", 0));

        Reconnect();   // must not cause the same conflict again, which would prevent uploads
        TakeRequests("");
        Save.Save("coins", 7);
        Upload();
        Assert.Equal("""{"coins":7}""", TakeUploaded());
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
        SwitchComputer();
        // The 5 coins were uploaded long ago, so choosing the local save must mark them for upload
        // again. Loading the full save then proves that the server holds 5 and no longer 6.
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
        // Calls the server directly, since the point is a document name that comes from the
        // server's save and leads out of the folder. The valid document beside it must still load.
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
        // Leaves the state of a crash halfway through: the previous save has been moved aside and
        // no new one is in its place. The next start has to bring it back.
        Directory.Move(Save.SavePath, Save.SavePath + ".old");

        Reconnect();
        Assert.Equal(5, Save.Load("coins", 0));
    }
}
