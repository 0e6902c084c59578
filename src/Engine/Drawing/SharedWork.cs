using System.Runtime.ExceptionServices;

namespace Zorvane.Engine;

/// <summary>
/// Work in pieces that all processors do together. Its threads are their own: the thread pool wakes one after the other, and most of them
/// came when a picture was nearly done.
/// </summary>
sealed class SharedWork
{
    const int MostHelpers = 7;

    static readonly Helper[] helpers =
        [.. Enumerable.Range(1, Math.Min(Environment.ProcessorCount - 1, MostHelpers)).Select(static number => new Helper(number))];

    static readonly Lock gate = new();
    /// <summary>Those of which nobody has taken some pieces yet. The latest goes first, as an earlier one may wait for it.</summary>
    static readonly List<SharedWork> open = [];
    static int left;

    readonly ManualResetEventSlim isDone = new();
    Action<int>? work;
    int count, taken, unfinished;
    Exception? failure;

    /// <summary>False where there is only one processor.</summary>
    public static bool HasHelpers => helpers.Length > 0;

    /// <summary>Does all pieces, from 0 on, and ends when the last one is done. A piece may have others of its own done.</summary>
    public void Do(int count, Action<int> work)
    {
        if (count == 0) return;
        isDone.Reset();
        lock (gate)
        {
            (this.work, this.count, taken, unfinished, failure) = (work, count, 0, count, null);
            open.Add(this);
            left += count;
        }
        WakeAfter(0);
        while (Take(out var piece)) Do(piece);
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
            left--;
            if (++taken == count) open.Remove(this);
            return true;
        }
    }

    void Do(int piece)
    {
        Exception? thrown = null;
        try { work!(piece); }
        catch (Exception e) { thrown = e; }
        lock (gate)
        {
            failure ??= thrown;
            if (--unfinished > 0) return;
        }
        isDone.Set();
    }

    static bool TakeAny(out SharedWork? from, out int piece)
    {
        lock (gate)
        {
            (from, piece) = (open.Count > 0 ? open[^1] : null, 0);
            return from?.Take(out piece) is true;
        }
    }

    /// <summary>Everyone wakes two more, so that all are there soon and nobody is kept long. Number 0 is who asks for the work.</summary>
    static void WakeAfter(int number)
    {
        for (var i = 1; i <= 2; i++)
            if (2 * number + i <= helpers.Length && Volatile.Read(ref left) > i) helpers[2 * number + i - 1].Wake();
    }

    sealed class Helper(int number)
    {
        readonly SemaphoreSlim calls = new(0);
        int isThere;
        volatile bool isBusy;

        public void Wake()
        {
            if (Interlocked.Exchange(ref isThere, 1) == 0) Start();
            else if (calls.CurrentCount == 0) calls.Release();
            if (isBusy) WakeAfter(number);   // it comes when its piece is done, and the others need not wait for that
        }

        void Start()
        {
            try { new Thread(Help) { IsBackground = true }.UnsafeStart(); }
            catch (OutOfMemoryException)
            {
                // The system gives no more threads now: those that are there do its part.
                isThere = 0;
                WakeAfter(number);
            }
        }

        void Help()
        {
            while (true)
            {
                isBusy = true;
                WakeAfter(number);
                while (TakeAny(out var from, out var piece)) from!.Do(piece);
                isBusy = false;
                calls.Wait();
            }
        }
    }
}
