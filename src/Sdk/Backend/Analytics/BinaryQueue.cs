using System.Buffers.Binary;

namespace Corvantis;

/// <summary>
/// A persistent FIFO queue of byte records, stored in a file as a ring buffer. When the buffer is full, its size is
/// doubled. Only records that have wrapped around to the start of the buffer need to be moved then.
/// </summary>
public sealed class BinaryQueue(bool forceFlush, string filePath) : IDisposable
{
    const int HeaderSize = 40;
    const int FirstBufferSize = 102400;
    const int LengthSize = 4;

    FileStream? file;
    long bufferSize = FirstBufferSize;
    long elementCount;

    // The positions of the records, as offsets from the start of the file.
    long firstElementStart = HeaderSize;
    long lastUnringedElementEnd = HeaderSize;
    long lastElementEnd = HeaderSize;

    /// <summary>Whether the newest records have wrapped around to the start of the buffer.</summary>
    public bool Ringed => lastElementEnd < firstElementStart;
    public long UsedBytes => lastElementEnd - firstElementStart + (Ringed ? bufferSize : 0);
    public long TotalFileSize => bufferSize + HeaderSize;
    public bool Exists => File.Exists(filePath);

    /// <summary>The queue's state when it was opened, for diagnosing failures.</summary>
    public string InitialDebugData { get; private set; } = "";
    /// <summary>The queue's state before the last <see cref="Dequeue"/>, for diagnosing failures.</summary>
    public string DequeueDebugData { get; private set; } = "";

    FileStream Open => file ?? throw new InvalidOperationException($"The queue \"{filePath}\" is not initialised");

    /// <summary>Opens the file, or creates it if it is missing.</summary>
    public void Initialize()
    {
        if (file is not null) return;

        if (!Exists) Create();
        file = new(filePath, FileMode.Open, FileAccess.ReadWrite);
        ReadHeader();
        InitialDebugData = GetDebugData();
    }

    public void Add(MemoryStream record)
    {
        var size = LengthSize + record.Length;
        long start;
        while (!TryFindRoom(size, out start)) Expand();

        Span<byte> length = stackalloc byte[LengthSize];
        BinaryPrimitives.WriteInt32LittleEndian(length, (int)record.Length);
        Open.Position = start;
        Open.Write(length);
        record.WriteTo(Open);

        lastElementEnd = start + size;
        if (!Ringed) lastUnringedElementEnd = lastElementEnd;
        elementCount++;
        WriteHeader();
    }

    /// <summary>Calls <paramref name="action"/> with the content of each record, oldest first.</summary>
    public void ForEach(Action<BinaryReader> action)
    {
        foreach (var (start, end) in Records())
        {
            var content = new byte[end - start];
            Open.Position = start;
            Open.ReadExactly(content);
            using var reader = new BinaryReader(new MemoryStream(content));
            action(reader);
        }
    }

    /// <summary>Removes the given number of records, oldest first.</summary>
    public void Dequeue(int count)
    {
        if (count > elementCount)
        {
            throw new ArgumentOutOfRangeException(
                nameof(count), "You tried to dequeue more items than are in the binary queue.");
        }
        if (count < 0)
        {
            throw new ArgumentException("You tried to dequeue negative number of events. This is not allowed.");
        }

        DequeueDebugData = $"{GetDebugData()} dequeueCount: {count}";
        var removedEnd = firstElementStart;
        foreach (var (_, end) in Records().Take(count)) removedEnd = end;

        // If only records that have wrapped around are left, the queue is contiguous again.
        if (removedEnd < firstElementStart) lastUnringedElementEnd = lastElementEnd;
        firstElementStart = removedEnd;
        elementCount -= count;
        WriteHeader();
    }

    public void Delete()
    {
        Dispose();
        File.Delete(filePath);
    }

    public void Dispose()
    {
        file?.Dispose();
        file = null;
    }

    /// <summary>Returns the entire state in one line, for diagnosing failures.</summary>
    public string GetDebugData()
    {
        var position = Try(() => $"{Open.Position}");
        var fileSize = Try(() => Exists ? $"{new FileInfo(filePath).Length}" : "no file");
        return $"bufferSize: {bufferSize} firstElementStart: {firstElementStart} "
            + $"lastUnringedElementEnd: {lastUnringedElementEnd} lastElementEnd: {lastElementEnd} "
            + $"elementCount: {elementCount} file.Position: {position} fileSize: {fileSize}";
    }

    static string Try(Func<string> read)
    {
        try { return read(); }
        catch (Exception e) { return $"{e.GetType().Name}:{e.Message}"; }
    }

    /// <summary>Returns where the content of each record starts and ends in the file, oldest first.</summary>
    IEnumerable<(long Start, long End)> Records()
    {
        var position = firstElementStart;
        var limit = lastUnringedElementEnd;
        for (var i = 0L; i < elementCount; i++)
        {
            if (Ringed && position == lastUnringedElementEnd)
            {
                position = HeaderSize;
                limit = lastElementEnd;
            }

            var start = position + LengthSize;
            var end = start + ReadLength(position, limit);
            yield return (start, end);
            position = end;
        }
    }

    /// <summary>
    /// Finds the position for a new record: behind the newest one, or at the start of the buffer if it does not fit
    /// there, because records are never split. Returns false if the buffer is too small.
    /// </summary>
    bool TryFindRoom(long size, out long start)
    {
        var fitsBehindNewest = Ringed || lastElementEnd + size <= TotalFileSize;
        start = fitsBehindNewest ? lastElementEnd : HeaderSize;

        // The buffer must never be completely full, because then it would look empty.
        return fitsBehindNewest ? UsedBytes + size < bufferSize : start + size < firstElementStart;
    }

    /// <summary>Doubles the buffer and makes its content contiguous again.</summary>
    void Expand()
    {
        WriteZeros(Open, TotalFileSize, bufferSize);
        if (Ringed)
        {
            var front = new byte[lastElementEnd - HeaderSize];
            Open.Position = HeaderSize;
            Open.ReadExactly(front);
            Open.Position = lastUnringedElementEnd;
            Open.Write(front);
            lastElementEnd = Open.Position;
            lastUnringedElementEnd = lastElementEnd;
        }
        bufferSize *= 2;
        WriteHeader();
    }

    void Create()
    {
        var fresh = filePath + ".tmp";
        using (file = new(fresh, FileMode.Create))
        {
            WriteHeader();
            WriteZeros(file, HeaderSize, bufferSize);
        }
        file = null;
        File.Move(fresh, filePath);
    }

    static void WriteZeros(FileStream file, long position, long count)
    {
        file.Position = position;
        var zeros = new byte[FirstBufferSize];
        for (var written = 0L; written < count; written += zeros.Length) file.Write(zeros);
    }

    void WriteHeader()
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        WriteField(header, 0, bufferSize);
        WriteField(header, 1, firstElementStart);
        WriteField(header, 2, lastUnringedElementEnd);
        WriteField(header, 3, lastElementEnd);
        WriteField(header, 4, elementCount);

        Open.Position = 0;
        Open.Write(header);
        if (forceFlush) Open.Flush();
    }

    void ReadHeader()
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        Open.ReadExactly(header);
        bufferSize = ReadField(header, 0);
        firstElementStart = ReadField(header, 1);
        lastUnringedElementEnd = ReadField(header, 2);
        lastElementEnd = ReadField(header, 3);
        elementCount = ReadField(header, 4);

        var isSizeValid = bufferSize >= FirstBufferSize && bufferSize <= Open.Length - HeaderSize;
        var arePositionsValid =
            IsInside(firstElementStart) && IsInside(lastUnringedElementEnd) && IsInside(lastElementEnd);
        var isCountValid = elementCount >= 0 && elementCount <= UsedBytes / LengthSize;
        if (!isSizeValid || !arePositionsValid || !isCountValid)
        {
            throw new InvalidDataException($"Invalid queue header: {GetDebugData()}");
        }
    }

    static void WriteField(Span<byte> header, int index, long value) =>
        BinaryPrimitives.WriteInt64LittleEndian(header[(index * sizeof(long))..], value);

    static long ReadField(ReadOnlySpan<byte> header, int index) =>
        BinaryPrimitives.ReadInt64LittleEndian(header[(index * sizeof(long))..]);

    bool IsInside(long position) => position >= HeaderSize && position <= TotalFileSize;

    /// <summary>Reads the length of the record that starts here. The record must end within the limit.</summary>
    int ReadLength(long start, long limit)
    {
        Span<byte> bytes = stackalloc byte[LengthSize];
        Open.Position = start;
        Open.ReadExactly(bytes);

        var length = BinaryPrimitives.ReadInt32LittleEndian(bytes);
        if (length < 0 || length > limit - start - LengthSize)
        {
            throw new InvalidDataException($"Invalid element of {length} bytes at {start}: {GetDebugData()}");
        }
        return length;
    }
}
