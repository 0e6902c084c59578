/*
 * Checks the keyed JSON stores against real files: how a document is wrapped and where it lies,
 * which keys are refused, and how a torn document is recovered. Further tests cover delayed saves,
 * the change of date and enciphered files. Typically a test saves through a store, reads or spoils
 * the file behind its back, and loads the same key again to see which text wins.
 */
using Newtonsoft.Json.Linq;

namespace Zorvane.Game.Tests;

public sealed class StoreTests : GameTest
{
    sealed record Note(string Text);

    [Fact]
    public void A_document_is_wrapped_with_its_time_and_lies_where_its_key_says()
    {
        SimpleStorage.Instance.Save("folder/number", 5);
        // The slash in the key becomes a subfolder and ".json" is appended, so this path has to
        // follow the store's own layout.
        var file = JObject.Parse(File.ReadAllText(Path.Combine(Folders.Files, "SimpleStorage", "folder", "number.json")));
        Assert.Equal(["value", "savedAt"], file.Properties().Select(p => p.Name));
        Assert.Equal(5, SimpleStorage.Instance.Load("folder/number", 0));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("/absolute")]
    [InlineData("a/../../b")]
    public void A_key_may_not_leave_its_store(string key)
    {
        // The third key starts inside the store but climbs out: "a", back to the root, then one
        // level above it.
        Assert.Throws<ArgumentException>(() => SimpleStorage.Instance.Save(key, 1));
        Assert.Throws<ArgumentException>(() => Storage.Daily.Delete(key));
    }

    [Theory]
    [InlineData("{\"value\":{\"Te", true, "new")]
    [InlineData("", true, "new")]
    [InlineData("{\"value\":{\"Te", false, "default")]
    public void A_document_torn_by_a_crash_is_read_from_its_finished_successor(string torn, bool hasSuccessor, string expected)
    {
        SimpleStorage.Instance.Save("note", new Note("new"));
        var path = SimpleStorage.Instance.FilePathForKey("note");
        // The ".temp" file beside the document plays the finished successor. In the other case it
        // is deleted, so that no leftover of the save above can rescue the torn text.
        if (hasSuccessor) File.Copy(path, path + ".temp", overwrite: true);
        else File.Delete(path + ".temp");
        File.WriteAllText(path, torn);
        Assert.Equal(expected, SimpleStorage.Instance.Load("note", new Note("default"))!.Text);
        // Without a successor the torn text is set aside as ".damaged" and the default is
        // returned.
        Assert.Equal(!hasSuccessor, File.Exists(path + ".damaged"));
        // Another crash, in the middle of the next save.
        File.WriteAllText(path + ".temp", "{\"val");
        // The successor is now torn too, so "new" can only come back if the first load already
        // repaired the document itself.
        Assert.Equal(expected, SimpleStorage.Instance.Load("note", new Note("default"))!.Text);
    }

    [Fact]
    public void What_was_saved_this_moment_can_be_read_and_deleted()
    {
        for (var i = 0; i < 50; i++) SimpleStorage.Instance.SaveSoon("note", new Note($"{i}"));
        Assert.Equal("49", SimpleStorage.Instance.Load<Note>("note", null)!.Text);
        SimpleStorage.Instance.SaveSoon("note", new Note("old"));
        // The save of "old" may still be waiting, so deleting has to cover it as well, or the note
        // would reappear.
        SimpleStorage.Instance.Delete("note");
        Assert.Null(SimpleStorage.Instance.Load<Note>("note", null));
    }

    [Fact]
    public void The_daily_folder_is_emptied_when_the_date_changes_also_over_a_restart()
    {
        var host = SceneObject.Create("host").Add<AppLifecycleHelper>();
        Storage.Init(host);
        Storage.Daily.Save("count", 3);
        Storage.Session.Save("count", 4);
        Host.Run(2);
        Assert.Equal(3, Storage.Daily.Load("count", 0));
        Time.WallOffset = TimeSpan.FromDays(1);
        Host.Run(1.1);
        // The running game noticed the new date within 1.1 seconds and emptied the daily store.
        // The session store keeps its 4.
        Assert.Equal((0, 4), (Storage.Daily.Load("count", 0), Storage.Session.Load("count", 0)));

        Storage.Daily.Save("count", 5);
        Prefs.Save();
        Restart(new(2026, 6, 3, 9, 0, 0, TimeSpan.Zero));
        Storage.Init(SceneObject.Create("host").Add<AppLifecycleHelper>());
        // No frame has run since Init, so the reset after a restart can't be left to a check made
        // while frames run.
        Assert.Equal(0, Storage.Daily.Load("count", 0));
    }

    [Fact]
    public void An_enciphered_file_gives_its_text_back_and_shows_none_of_it()
    {
        SDK.Settings.LocalFileEncryptionKey = "open sesame";
        var path = Path.Combine(Folders.Files, "secret");
        JSON.SerializeToEncryptedFile(path, new Note("sixteen letters!"));
        Assert.Equal(1, File.ReadAllBytes(path)[0]);
        // One leading byte precedes the cipher text, which is made of whole 16-byte blocks, hence
        // the subtraction before the remainder.
        Assert.Equal(0, (File.ReadAllBytes(path).Length - 1) % 16);
        Assert.DoesNotContain("sixteen", File.ReadAllText(path));
        Assert.Equal("sixteen letters!", JSON.DeserializeFromEncryptedFile<Note>(path, null)!.Text);
    }
}
