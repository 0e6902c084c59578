namespace Zorvane.Game.Tests;

public sealed class SynchronisedDocumentTests : GameTest
{
    sealed class Progress : IDataSelfUpdatable
    {
        public string Text = "fresh";
        public bool IsUpdated { get; set; }
        public long TimeUpdated { get; set; }
    }

    /// <summary>The simulated server: its responses, and what it has received.</summary>
    static class Server
    {
        public static Progress? Copy;
        public static Func<Task<long?>> Submit = static () => Task.FromResult<long?>(null);
        public static int Fetches;
        public static readonly List<string> Submitted = [];
    }

    sealed class Holder(long id) : DataSyncronizeHolder<Progress>($"test{id}")
    {
        protected override Progress DataInitter() => new();

        protected override Task<Progress?> DataGetter()
        {
            Server.Fetches++;
            return Task.FromResult(Server.Copy);
        }

        protected override Task<long?> DataSubmitter(Progress value)
        {
            Server.Submitted.Add(value.Text);
            return Server.Submit();
        }
    }

    sealed class Registry : UserDataManager;

    public SynchronisedDocumentTests()
    {
        Server.Copy = null;
        Server.Fetches = 0;
        Server.Submit = static () => Task.FromResult<long?>(null);
        Server.Submitted.Clear();
    }

    static Holder Open()
    {
        if (!UserDataManager.Instance.Alive()) SceneObject.Create("saves").Add<Registry>();
        return UserDataManager.Instance!.GetProgress<Holder>(1, refresh: false);
    }

    static void Confirm(long time) => Server.Submit = () => Task.FromResult<long?>(time);
    static bool IsChanged => SimpleStorage.Instance.Load("test1_chng_system_boolean", false);
    static (long, string) ContentOf(Holder holder) => (holder.Value.Timestamp, holder.Value.Data.Text);

    [Fact]
    public void A_new_document_comes_from_the_server_or_starts_with_defaults()
    {
        Assert.Equal((1, "fresh"), ContentOf(Open()));
        Assert.Same(Open(), Open());

        Restart();
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        Assert.Equal((500, "server"), ContentOf(Open()));

        Restart();
        Server.Copy = null;
        SimpleStorage.Instance.Save("test1", new DataWithTime<Progress>());   // a document without data
        Assert.Equal((1, "fresh"), ContentOf(Open()));
    }

    [Fact]
    public void A_change_is_resent_until_the_server_confirms_it()
    {
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        var holder = Open();
        holder.ChangeDataValue(static p => p.Text = "device", submitImmediately: true);
        Assert.Equal((501, "device"), ContentOf(holder));
        Assert.True(IsChanged);

        Confirm(600);
        Host.Run(9.9);
        Assert.Single(Server.Submitted);

        Host.Run(0.2);
        Assert.Equal(["device", "device"], Server.Submitted);
        Assert.Equal((600, "device"), ContentOf(holder));
        Assert.False(IsChanged);
    }

    [Fact]
    public void Refreshing_fetches_the_server_document_unless_the_server_accepts_pending_changes()
    {
        Server.Copy = new() { Text = "server", TimeUpdated = 500 };
        var holder = Open();
        Confirm(600);
        holder.ChangeDataValue(static p => p.Text = "device", submitImmediately: false);
        Assert.Empty(Server.Submitted);
        holder.RefreshData();
        Assert.Equal((600, "device"), ContentOf(holder));
        Assert.Equal(1, Server.Fetches);

        Server.Submit = static () => Task.FromResult<long?>(null);
        Server.Copy = new() { Text = "newer", TimeUpdated = 700 };
        holder.ChangeDataValue(static p => p.Text = "lost", submitImmediately: false);
        holder.RefreshData();
        Assert.Equal((700, "newer"), ContentOf(holder));
        Assert.Equal(2, Server.Fetches);
    }

    [Fact]
    public void A_change_stays_marked_as_unsent_while_it_is_being_submitted()
    {
        var holder = Open();
        var answer = new TaskCompletionSource<long?>();
        Server.Submit = () => answer.Task;
        holder.ChangeDataValue(static p => p.Text = "first", submitImmediately: true);
        Assert.True(IsChanged);

        holder.ChangeDataValue(static p => p.Text = "second", submitImmediately: false);
        var confirmed = holder.CheckToSubmitConfirm();

        answer.SetResult(600);
        Host.Run(0.2);
        Assert.False(confirmed.Result);
        Assert.True(IsChanged);

        Server.Submit = static () => throw new InvalidOperationException();
        Assert.False(holder.CheckToSubmitConfirm().Result);
        Assert.Equal((601, "second"), ContentOf(holder));
        Assert.True(IsChanged);
    }

    [Fact]
    public void A_document_that_is_locked_when_first_read_is_not_replaced_with_a_new_one()
    {
        Open().ChangeDataValue(static p => p.Text = "saved", submitImmediately: false);
        Restart();

        var path = SimpleStorage.Instance.FilePathForKey("test1");
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var holder = Open();
            Assert.Equal("fresh", holder.Value.Data.Text);
            holder.ChangeDataValue(static p => p.Text = "changed", submitImmediately: true);
            Assert.Equal("changed", holder.Value.Data.Text);
        }
        Assert.Equal("saved", Open().Value.Data.Text);

        Restart();
        Assert.Equal("saved", Open().Value.Data.Text);
    }

    [Fact]
    public void Daily_and_monthly_progress_is_kept_on_the_device()
    {
        var saves = SceneObject.Create("saves").Add<ZorvaneUserDataManager>();
        var day = saves.GetDailyProgress(260601, refresh: false);
        day.ChangeDataValue(static d => d.Completed = true, submitImmediately: true);
        var month = saves.GetMonthProgress(2605, refresh: false);
        month.ChangeDataValue(static m => m.DaysCompleted++, submitImmediately: false);
        Assert.True(ZorvaneUserDataManager.Instance.IsAnyDailyProgress);
        Assert.Equal(0, day.Value.Timestamp);
        Assert.Equal(new(2026, 5, 1), MonthOldestInfo.Get());

        Restart();
        saves = SceneObject.Create("saves").Add<ZorvaneUserDataManager>();
        Assert.True(saves.GetDailyProgress(260601, refresh: false).GetDataValue()!.Completed);
        Assert.Equal(1, saves.GetMonthProgress(2605, refresh: false).GetDataValue()!.DaysCompleted);
    }
}
