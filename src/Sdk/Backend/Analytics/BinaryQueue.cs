using System.Buffers.Binary;

namespace Corvantis;

/// <summary>
/// A first-in, first-out queue that is kept in a file. Its elements are byte sequences of any length, stored in a ring
/// buffer that grows when necessary.
/// </summary>
/// <param name="forceFlush">
/// Whether to hand every change to the operating system at once, so that it is not lost if the game is killed.
/// </param>
public sealed class BinaryQueue(bool forceFlush, string filePath) : IDisposable
{
    const int HeaderSize = 40;
    const int FirstBufferSize = 102400;
    const int LengthSize = 4;

    FileStream? file;
    long bufferSize = FirstBufferSize;
    long elementCount;

    // Elements are never split. One that does not fit at the end of the buffer is written to its start instead, and
    // the queue is then ringed:
    //
    //   not ringed:  | free            | oldest ... newest | free |
    //   ringed:      | ... newest | free | oldest ...      | gap  |
    //
    // All positions are offsets from the start of the file.

    /// <summary>The start of the oldest element.</summary>
    long firstElementStart = HeaderSize;
    /// <summary>The start of the gap if the queue is ringed; otherwise the end of the newest element.</summary>
    long lastUnringedElementEnd = HeaderSize;
    /// <summary>The end of the newest element.</summary>
    long lastElementEnd = HeaderSize;

    public bool Ringed => lastElementEnd < firstElementStart;
    /// <summary>The size of all elements, including the gap if the queue is ringed.</summary>
    public long UsedBytes => lastElementEnd - firstElementStart + (Ringed ? bufferSize : 0);
    public long TotalFileSize => bufferSize + HeaderSize;
    public bool Exists => File.Exists(filePath);
    /// <summary>Whether the file could not be opened although it exists.</summary>
    public bool IsLocked => Exists && file is null;

    /// <summary>The queue's state when it was opened, for diagnosing failures.</summary>
    public string InitialDebugData { get; private set; } = "";
    /// <summary>The queue's state before the last <see cref="Dequeue"/>, for diagnosing failures.</summary>
    public string DequeueDebugData { get; private set; } = "";

    FileStream OpenFile => file ?? throw new InvalidOperationException($"The queue \"{filePath}\" is not initialised");

    /// <summary>Opens the file, or creates it if it is missing.</summary>
    public void Initialize()
    {
        if (file is not null) return;

        if (!Exists) Create();
        file = new(filePath, FileMode.Open, FileAccess.ReadWrite);
        ReadHeader();
        InitialDebugData = GetDebugData();
    }

    public void Add(MemoryStream content)
    {
        var size = LengthSize + content.Length;
        long start;
        while (!TryFindRoom(size, out start)) Expand();

        Span<byte> length = stackalloc byte[LengthSize];
        BinaryPrimitives.WriteInt32LittleEndian(length, (int)content.Length);
        OpenFile.Position = start;
        OpenFile.Write(length);
        content.WriteTo(OpenFile);

        lastElementEnd = start + size;
        if (!Ringed) lastUnringedElementEnd = lastElementEnd;
        elementCount++;
        WriteHeader(OpenFile);
    }

    /// <summary>Calls <paramref name="action"/> with the content of each element, oldest first.</summary>
    public void ForEach(Action<BinaryReader> action)
    {
        foreach (var (start, end) in FindContents())
        {
            var content = new byte[end - start];
            OpenFile.Position = start;
            OpenFile.ReadExactly(content);
            using var reader = new BinaryReader(new MemoryStream(content));
            action(reader);
        }
    }

    /// <summary>Removes the given number of elements, oldest first.</summary>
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
        var newStart = firstElementStart;
        foreach (var (_, end) in FindContents().Take(count)) newStart = end;

        // If only elements at the start of the buffer are left, the queue is no longer ringed.
        if (newStart < firstElementStart) lastUnringedElementEnd = lastElementEnd;
        firstElementStart = newStart;
        elementCount -= count;
        WriteHeader(OpenFile);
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
        var position = Try(() => $"{OpenFile.Position}");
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

    /// <summary>Returns where the content of each element starts and ends in the file, oldest first.</summary>
    IEnumerable<(long Start, long End)> FindContents()
    {
        var position = firstElementStart;
        var limit = lastUnringedElementEnd;
        for (var i = 0L; i < elementCount; i++)
        {
            if (Ringed && position == lastUnringedElementEnd)
            {
                // The newer elements are at the start of the buffer.
                position = HeaderSize;
                limit = lastElementEnd;
            }

            var start = position + LengthSize;
            var end = start + ReadLength(position, limit);
            yield return (start, end);
            position = end;
        }
    }

    /// <summary>Finds the position for a new element. Returns false if the buffer is too small.</summary>
    bool TryFindRoom(long size, out long start)
    {
        var leavesGap = !Ringed && lastElementEnd + size > TotalFileSize;
        var gap = leavesGap ? TotalFileSize - lastElementEnd : 0;
        start = leavesGap ? HeaderSize : lastElementEnd;

        // The buffer must never be completely full, because then it would look empty.
        return UsedBytes + gap + size < bufferSize;
    }

    /// <summary>Doubles the buffer. If the queue is ringed, joins its two parts, so that it no longer is.</summary>
    void Expand()
    {
        WriteZeros(OpenFile, TotalFileSize, bufferSize);
        if (Ringed)
        {
            var newestElements = new byte[lastElementEnd - HeaderSize];
            OpenFile.Position = HeaderSize;
            OpenFile.ReadExactly(newestElements);
            OpenFile.Position = lastUnringedElementEnd;
            OpenFile.Write(newestElements);
            lastElementEnd = OpenFile.Position;
            lastUnringedElementEnd = lastElementEnd;
        }
        bufferSize *= 2;
        WriteHeader(OpenFile);
    }

    /// <summary>Creates the file under a temporary name first, so that it is never incomplete.</summary>
    void Create()
    {
        var temporaryPath = filePath + ".tmp";
        using (var newFile = new FileStream(temporaryPath, FileMode.Create))
        {
            WriteHeader(newFile);
            WriteZeros(newFile, HeaderSize, bufferSize);
        }
        File.Move(temporaryPath, filePath);
    }

    /// <param name="count">A multiple of <see cref="FirstBufferSize"/>.</param>
    static void WriteZeros(FileStream file, long position, long count)
    {
        file.Position = position;
        var zeros = new byte[FirstBufferSize];
        for (var written = 0L; written < count; written += zeros.Length) file.Write(zeros);
    }

    void WriteHeader(FileStream target)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        WriteField(header, 0, bufferSize);
        WriteField(header, 1, firstElementStart);
        WriteField(header, 2, lastUnringedElementEnd);
        WriteField(header, 3, lastElementEnd);
        WriteField(header, 4, elementCount);

        target.Position = 0;
        target.Write(header);
        if (forceFlush) target.Flush();
    }

    void ReadHeader()
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        OpenFile.ReadExactly(header);
        bufferSize = ReadField(header, 0);
        firstElementStart = ReadField(header, 1);
        lastUnringedElementEnd = ReadField(header, 2);
        lastElementEnd = ReadField(header, 3);
        elementCount = ReadField(header, 4);

        var isSizeValid = bufferSize >= FirstBufferSize && bufferSize <= OpenFile.Length - HeaderSize;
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

    /// <summary>Reads the length of the element that starts here. Throws if it would end beyond the limit.</summary>
    int ReadLength(long start, long limit)
    {
        Span<byte> bytes = stackalloc byte[LengthSize];
        OpenFile.Position = start;
        OpenFile.ReadExactly(bytes);

        var length = BinaryPrimitives.ReadInt32LittleEndian(bytes);
        if (length < 0 || length > limit - start - LengthSize)
        {
            throw new InvalidDataException($"Invalid element of {length} bytes at {start}: {GetDebugData()}");
        }
        return length;
    }
}
