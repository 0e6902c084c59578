using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;

namespace Zorvane.Engine;

/// <summary>
/// Processes numbered pieces of work in parallel. It has its own threads, because those of the thread pool would start
/// too slowly for a single frame.
/// </summary>
sealed class SharedWork
{
    const int MaxHelpers = 7;

    static readonly Helper[] helpers =
    [
        .. Enumerable.Range(1, Math.Min(Environment.ProcessorCount - 1, MaxHelpers))
            .Select(static number => new Helper(number)),
    ];

    static readonly Lock gate = new();
    /// <summary>
    /// Work that still has unclaimed pieces. The most recently added work is processed first, because earlier work may
    /// be waiting for it to finish.
    /// </summary>
    static readonly List<SharedWork> openWork = [];
    static int unclaimedCount;

    readonly ManualResetEventSlim isDone = new();
    Action<int>? work;
    int count;
    int taken;
    int unfinished;
    Exception? failure;

    /// <summary>Whether there are helper threads to share the work with. False on a single processor.</summary>
    public static bool HasHelpers => helpers.Length > 0;

    /// <summary>
    /// Calls the action for every piece, numbered from 0, and returns when all pieces are done. If some of them fail,
    /// one of the exceptions is then thrown. The action may itself call this method on another instance.
    /// </summary>
    public void Do(int count, Action<int> work)
    {
        if (count == 0) return;

        isDone.Reset();
        lock (gate)
        {
            this.work = work;
            this.count = count;
            taken = 0;
            unfinished = count;
            failure = null;
            openWork.Add(this);
            unclaimedCount += count;
        }

        WakeAfter(0);
        while (Take(out var piece)) DoPiece(piece);
        isDone.Wait();

        this.work = null;
        if (failure is not null) ExceptionDispatchInfo.Throw(failure);
    }

    bool Take(out int piece)
    {
        lock (gate)
        {
            piece = taken;
            if (taken == count) return false;

            unclaimedCount--;
            taken++;
            if (taken == count) openWork.Remove(this);
            return true;
        }
    }

    void DoPiece(int piece)
    {
        Exception? thrown = null;
        try { work!(piece); }
        catch (Exception e) { thrown = e; }

        lock (gate)
        {
            failure ??= thrown;
            unfinished--;
            if (unfinished > 0) return;
        }
        isDone.Set();
    }

    static bool TakeAny([NotNullWhen(true)] out SharedWork? newest, out int piece)
    {
        lock (gate)
        {
            piece = 0;
            newest = openWork.Count > 0 ? openWork[^1] : null;
            return newest is not null && newest.Take(out piece);
        }
    }

    /// <summary>
    /// Wakes up to two helpers, each of which wakes up to two more in turn. This way, many start quickly without
    /// holding up any one thread. Number 0 is the thread that has added the work.
    /// </summary>
    static void WakeAfter(int number)
    {
        for (var i = 1; i <= 2; i++)
        {
            var next = 2 * number + i;
            if (next <= helpers.Length && Volatile.Read(ref unclaimedCount) > i) helpers[next - 1].Wake();
        }
    }

    sealed class Helper(int number)
    {
        readonly SemaphoreSlim calls = new(0);
        int isStarted;
        volatile bool isBusy;

        public void Wake()
        {
            if (Interlocked.Exchange(ref isStarted, 1) == 0) Start();
            else if (calls.CurrentCount == 0) calls.Release();
            if (isBusy) WakeAfter(number);   // a busy helper wakes no others until all pieces are taken, so do it here
        }

        void Start()
        {
            try { new Thread(Help) { IsBackground = true }.UnsafeStart(); }
            catch (OutOfMemoryException)
            {
                // The system cannot create more threads at the moment. Wake the next helpers instead of this one.
                isStarted = 0;
                WakeAfter(number);
            }
        }

        void Help()
        {
            while (true)
            {
                isBusy = true;
                WakeAfter(number);
                while (TakeAny(out var newest, out var piece)) newest.DoPiece(piece);
                isBusy = false;
                calls.Wait();
            }
        }
    }
}
