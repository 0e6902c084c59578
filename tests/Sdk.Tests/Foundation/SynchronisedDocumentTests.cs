/*
 * Checks how a document is kept in step between the device and a server. Holder connects the class
 * under test with the static Server, where a test sets the copy to be fetched and the answer to
 * submitted changes. Tests open the document, change or refresh it, let time pass, and compare its
 * text and timestamp. A local change moves the timestamp on by one, and a confirmation replaces it
 * with the server's. Until then a separate stored flag marks the change as unsent.
 */
namespace Zorvane.Game.Tests;

public sealed class SynchronisedDocumentTests : GameTest
{
    sealed class Progress : IDataSelfUpdatable
    {
        /// <summary>
        /// The default text tells a newly made document from one that was loaded or fetched.
        /// </summary>
        public string Text = "fresh";
        public bool IsUpdated { get; set; }
        public long TimeUpdated { get; set; }
    }

    /// <summary>The simulated server: its responses, and what it has received.</summary>
    static class Server
    {
        /// <summary>The server's version of the document.</summary>
        public static Progress? Copy;
        /// <summary>Receives a change, and returns its timestamp, or null to reject it.</summary>
        public static Func<Task<long?>> Submit = null!;
        public static int Fetches;
        /// <summary>
        /// Holds the texts in the order of submission, including rejected and repeated ones.
        /// </summary>
        public static readonly List<string> Submitted = [];
    }

    /// <summary>
    /// The ID becomes part of the storage key, so document 1 is stored as "test1". The tests use
    /// that key to reach its file and its flag.
    /// </summary>
    sealed class Holder(long id) : DataSyncronizeHolder<Progress>($"test{id}")
    {
        protected override Progress DataInitter() => new();

        /// <summary>
        /// Answers at once with the current copy, where null means that the server has no such
        /// document.
        /// </summary>
        protected override Task<Progress?> DataGetter()
        {
            Server.Fetches++;
            return Task.FromResult(Server.Copy);
        }

        protected override Task<long?> DataSubmitter(Progress value)
        {
            // Recorded before the answer is known, so attempts that are rejected or throw are
            // listed too.
            Server.Submitted.Add(value.Text);
            return Server.Submit();
        }
    }

    sealed class Registry : UserDataManager;

    /// <summary>
    /// The test framework creates a new instance for each test, so this runs before each one. The
    /// server's static state would otherwise carry over. Changes are rejected until a test says
    /// otherwise.
    /// </summary>
    public SynchronisedDocumentTests()
    {
        Server.Copy = null;
        Server.Fetches = 0;
        Server.Submitted.Clear();
        RejectChanges();
    }

    /// <summary>
    /// Creates the manager if there is none, as after a restart. While the manager lives, repeated
    /// calls return the same holder.
    /// </summary>
    static Holder Open()
    {
        if (!UserDataManager.Instance.Alive()) SceneObject.Create("saves").Add<Registry>();
        return UserDataManager.Instance!.GetProgress<Holder>(1, refresh: false);
    }

    /// <summary>Makes the server accept changes, and respond with this timestamp.</summary>
    static void AcceptChanges(long timestamp) => Server.Submit = () => Task.FromResult<long?>(timestamp);

    /// <summary>
    /// A null timestamp is the rejection, so the document keeps its change as unsent.
    /// </summary>
    static void RejectChanges() => Server.Submit = static () => Task.FromResult<long?>(null);

    /// <summary>Whether the document is marked as having changes that the server has not confirmed.</summary>
    static bool HasUnsentChanges => SimpleStorage.Instance.Load("test1_chng_system_boolean", false);

    static void AssertContent(string text, long timestamp, Holder document)
    {
        Assert.Equal(text, document.Value.Data.Text);
        Assert.Equal(timestamp, document.Value.Timestamp);
    }

    [Fact]
    public void A_new_document_starts_with_defaults()
    {
        // A new document has a timestamp of 1, which is lower than those the tests give to the
        // server's copies.
        AssertContent("fresh", 1, Open());
        Assert.Same(Open(), Open());
    }

    [Fact]
    public void A_document_without_data_starts_with_defaults()
    {
        // The stored entry exists but holds no data, so it has to be treated like a missing one.
        SimpleStorage.Instance.Save("test1", new DataWithTime<Progress>());
        AssertContent("fresh", 1, Open());
    }

    [Fact]
    public void A_document_that_exists_on_the_server_is_fetched()
    {
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        AssertContent("server", 500, Open());
    }

    [Fact]
    public void A_change_is_resent_until_the_server_confirms_it()
    {
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        var document = Open();
        document.ChangeDataValue(static p => p.Text = "device", submitImmediately: true);
        AssertContent("device", 501, document);   // one later than the version of the server
        Assert.True(HasUnsentChanges);

        AcceptChanges(timestamp: 600);
        // The change was submitted once at once and rejected. The next attempt comes after 10
        // seconds: at 9.9 there is still one submission, and at 10.1 there are two.
        Host.Run(9.9);
        Assert.Single(Server.Submitted);

        Host.Run(0.2);
        Assert.Equal(["device", "device"], Server.Submitted);
        // The confirmed timestamp of 600 replaces the local 501, and the text stays.
        AssertContent("device", 600, document);
        Assert.False(HasUnsentChanges);
    }

    [Fact]
    public void A_change_that_only_the_record_reports_is_also_resent()
    {
        // The record itself says that it was changed, without a call to ChangeDataValue.
        // Refreshing has to notice this and count from 500 to 501, as for any other change.
        Server.Copy = new() { Text = "server", TimeUpdated = 500, IsUpdated = true };
        var document = Open();
        document.RefreshData();
        AssertContent("server", 501, document);

        AcceptChanges(timestamp: 600);
        Host.Run(10.1);
        AssertContent("server", 600, document);
    }

    [Fact]
    public void Refreshing_submits_pending_changes()
    {
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        var document = Open();
        AcceptChanges(timestamp: 600);
        // The change is only marked and waits. The refresh then submits it, and as the server
        // confirms it, there is no need to fetch.
        document.ChangeDataValue(static p => p.Text = "device", submitImmediately: false);
        Assert.Empty(Server.Submitted);

        document.RefreshData();
        AssertContent("device", 600, document);
        Assert.Equal(1, Server.Fetches);   // only when the document was opened
    }

    [Fact]
    public void Refreshing_replaces_rejected_changes_with_a_newer_document_from_the_server()
    {
        var document = Open();
        document.ChangeDataValue(static p => p.Text = "device", submitImmediately: false);

        RejectChanges();
        Server.Copy = new() { Text = "newer", TimeUpdated = 700 };
        // The refresh submits the change first. After the rejection it fetches, and the copy with
        // timestamp 700 is newer than the local one, so "device" gives way to it. Opening the
        // document was the first of the two fetches.
        document.RefreshData();
        AssertContent("newer", 700, document);
        Assert.Equal(2, Server.Fetches);
    }

    [Fact]
    public void A_change_made_while_an_earlier_one_is_being_submitted_stays_marked_as_unsent()
    {
        // Holds the server's answer back, so that the first submission is still under way when the
        // second change is made.
        var response = new TaskCompletionSource<long?>();
        Server.Submit = () => response.Task;
        var document = Open();
        document.ChangeDataValue(static p => p.Text = "first", submitImmediately: true);
        Assert.True(HasUnsentChanges);

        document.ChangeDataValue(static p => p.Text = "second", submitImmediately: false);
        var isConfirmed = document.CheckToSubmitConfirm();
        // The answer confirms only "first". The document already contains "second", so the result
        // has to be false and the flag has to stay.
        response.SetResult(600);
        Host.Run(0.2);
        Assert.False(isConfirmed.Result);
        Assert.True(HasUnsentChanges);

        // A submission that throws counts as unconfirmed, and the exception must not reach the
        // caller.
        Server.Submit = static () => throw new InvalidOperationException();
        Assert.False(document.CheckToSubmitConfirm().Result);
        // The confirmed 600 was taken over, and the pending change counts one further.
        AssertContent("second", 601, document);
        Assert.True(HasUnsentChanges);
    }

    [Fact]
    public void A_document_that_is_locked_when_first_read_is_not_replaced_with_a_new_one()
    {
        Open().ChangeDataValue(static p => p.Text = "saved", submitImmediately: false);
        Restart();

        var path = SimpleStorage.Instance.FilePathForKey("test1");
        // Opening the file without sharing makes reading it fail, although the document exists.
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var document = Open();
            // The defaults are shown while the file is locked, and a change works in memory, but
            // neither may be stored over the saved document.
            Assert.Equal("fresh", document.Value.Data.Text);
            document.ChangeDataValue(static p => p.Text = "changed", submitImmediately: true);
            Assert.Equal("changed", document.Value.Data.Text);
        }
        // Once the lock is gone, the stored text replaces the temporary one.
        Assert.Equal("saved", Open().Value.Data.Text);

        // The restart discards what is in memory and so proves that the file was left as it was.
        Restart();
        Assert.Equal("saved", Open().Value.Data.Text);
    }

    [Fact]
    public void Daily_and_monthly_progress_is_kept_on_the_device()
    {
        var saves = SceneObject.Create("saves").Add<ZorvaneUserDataManager>();
        // The number holds year, month and day with two digits each. Months leave out the day, so
        // 2605 is May 2026.
        var day = saves.GetDailyProgress(260601, refresh: false);
        day.ChangeDataValue(static d => d.Completed = true, submitImmediately: true);
        var month = saves.GetMonthProgress(2605, refresh: false);
        month.ChangeDataValue(static m => m.DaysCompleted++, submitImmediately: false);
        Assert.True(ZorvaneUserDataManager.Instance.IsAnyDailyProgress);
        // The timestamp stays 0 even though immediate submission was requested.
        Assert.Equal(0, day.Value.Timestamp);
        Assert.Equal(new(2026, 5, 1), MonthOldestInfo.Get());

        // A new manager after the restart has to get both values from the device.
        Restart();
        saves = SceneObject.Create("saves").Add<ZorvaneUserDataManager>();
        Assert.True(saves.GetDailyProgress(260601, refresh: false).GetDataValue()!.Completed);
        Assert.Equal(1, saves.GetMonthProgress(2605, refresh: false).GetDataValue()!.DaysCompleted);
    }
}
