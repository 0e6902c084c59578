/*
 * Tests a queue that keeps its elements in a ring buffer within a file, through its methods and by
 * the bytes it writes. The constructor opens a queue in a temporary folder, and xUnit creates a
 * new instance for each test case, so cases share nothing. ReadFile and ReadHeader close the queue
 * before they look at the file; to use it further, a test must call Reopen. The expected positions
 * follow from the 40 bytes of the header, the 4 bytes of length before each element and the first
 * buffer size.
 */
using System.Buffers.Binary;

namespace Zorvane.Game.Tests;

public sealed class BinaryQueueTests : IDisposable
{
    /// <summary>The numbers at the start of the file. All positions are offsets from the start of the file.</summary>
    sealed record Header(
        long BufferSize, long FirstElementStart, long LastUnringedElementEnd, long LastElementEnd, long ElementCount);

    const int HeaderSize = 5 * sizeof(long);
    const int FirstBufferSize = 102400;
    /// <summary>The size of the number before each element.</summary>
    const int LengthSize = sizeof(int);

    readonly string folder = Directory.CreateTempSubdirectory("zorvane-queue-").FullName;
    BinaryQueue queue;

    public BinaryQueueTests() => queue = Open();

    string FilePath => Path.Combine(folder, "queue");

    /// <summary>
    /// The queue is closed first, because Windows does not delete a folder with an open file.
    /// ReadFile may have closed it already, so the queue has to accept being disposed of twice.
    /// </summary>
    public void Dispose()
    {
        queue.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    BinaryQueue Open()
    {
        var opened = new BinaryQueue(forceFlush: true, FilePath);
        opened.Initialize();
        return opened;
    }

    void Reopen()
    {
        queue.Dispose();
        queue = Open();
    }

    List<byte[]> Content()
    {
        List<byte[]> content = [];
        // The reader covers exactly one element, so the length of its stream is that of the
        // element. The bytes are read within the callback, while the reader is valid.
        queue.ForEach(reader => content.Add(reader.ReadBytes((int)reader.BaseStream.Length)));
        return content;
    }

    /// <summary>
    /// Closes the queue so that everything is on disk and the file is free to be read.
    /// </summary>
    byte[] ReadFile()
    {
        queue.Dispose();
        return File.ReadAllBytes(FilePath);
    }

    Header ReadHeader()
    {
        var file = ReadFile();
        return new(Field(0), Field(1), Field(2), Field(3), Field(4));

        long Field(int index) => BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(index * sizeof(long)));
    }

    [Fact]
    public void The_file_of_an_empty_queue_consists_of_a_header_and_a_buffer()
    {
        Assert.Equal(HeaderSize + FirstBufferSize, ReadFile().Length);
        // An empty queue has its three positions at 40, the end of the header, and not at 0, as
        // they count from the start of the file.
        Assert.Equal(new(FirstBufferSize, HeaderSize, HeaderSize, HeaderSize, ElementCount: 0), ReadHeader());
    }

    [Fact]
    public void The_first_element_follows_the_header()
    {
        queue.Add(new([7, 8, 9]));
        // The element ends at 40 + 4 + 3 = 47. Its length comes first, as a little-endian integer:
        // 3, 0, 0, 0.
        const int end = HeaderSize + LengthSize + 3;
        Assert.Equal(new(FirstBufferSize, HeaderSize, end, end, ElementCount: 1), ReadHeader());

        var file = ReadFile();
        Assert.Equal([3, 0, 0, 0, 7, 8, 9], file[HeaderSize..end]);
        Assert.Equal(HeaderSize + FirstBufferSize, file.Length);
    }

    /// <summary>Adds and removes random elements, and compares the content with that of an ordinary queue.</summary>
    [Theory]
    [InlineData(1, 300)]       // the buffer keeps its size, so that its start is used again
    [InlineData(2, 30_000)]    // the buffer also grows
    [InlineData(3, 150_000)]   // a single element can be larger than the first buffer
    public void The_queue_behaves_like_one_in_memory(int seed, int maxLength)
    {
        var random = new Random(seed);
        var expected = new Queue<byte[]>();
        var wasRinged = false;
        for (var step = 0; step < 2000; step++)
        {
            // Favours adding up to 20 elements and removing beyond that, so the queue keeps moving
            // through the buffer instead of growing without limit.
            var addProbability = expected.Count > 20 ? 0.3 : 0.6;
            if (random.NextDouble() < addProbability) Add();
            else Remove();
            // Looked at after each step, since the queue is not wrapped around all the time. The
            // assertion after the loop makes sure that this case was really tested.
            wasRinged |= queue.Ringed;

            // Reopening shows that the file alone holds the full state. Each multiple of 200 is
            // also one of 50, so the content is compared right after every reopening.
            if (step % 200 == 0) Reopen();
            if (step % 50 == 0) AssertSameContent();
        }
        Assert.True(wasRinged);

        void Add()
        {
            // The length can be 0, so empty elements are tested too.
            var element = new byte[random.Next(maxLength)];
            random.NextBytes(element);
            expected.Enqueue(element);
            queue.Add(new(element));
        }

        void Remove()
        {
            // Picks 0 to 5 elements but no more than there are, since removing too many throws.
            // Removing 0 must change nothing.
            var count = random.Next(Math.Min(expected.Count, 5) + 1);
            for (var i = 0; i < count; i++) expected.Dequeue();
            queue.Dequeue(count);
        }

        void AssertSameContent()
        {
            var content = Content();
            // Zip stops at the end of the shorter list, so missing or extra elements would go
            // unnoticed without this check.
            Assert.Equal(expected.Count, content.Count);
            foreach (var (element, actual) in expected.Zip(content)) Assert.Equal(element.AsSpan(), actual.AsSpan());
        }
    }

    /// <summary>
    /// The newest element would end where the oldest begins, which would look like an empty ring buffer.
    /// </summary>
    [Fact]
    public void The_buffer_grows_before_it_is_full_to_the_last_byte()
    {
        const int firstLength = 50_000;
        // This length, 102400 - 50004 - 4 = 52392, would fill the buffer exactly. The second
        // element is one byte shorter, so both fit with one byte to spare.
        const int restLength = FirstBufferSize - (LengthSize + firstLength) - LengthSize;
        queue.Add(new(new byte[firstLength]));
        queue.Add(new(new byte[restLength - 1]));

        // Frees the first 50004 bytes. The next element takes just as many, so at the start of the
        // buffer it would end exactly where the remaining one begins. Both must still be found.
        queue.Dequeue(1);
        queue.Add(new(new byte[firstLength]));
        Assert.Equal(2, Content().Count);
    }

    [Fact]
    public void Removing_more_elements_than_exist_throws()
    {
        queue.Add(new([1]));
        Assert.Throws<ArgumentOutOfRangeException>(() => queue.Dequeue(2));
        // Assert.Throws accepts no derived types, so a negative count must throw ArgumentException
        // itself, unlike a count that is too large. Neither call may remove the element.
        Assert.Throws<ArgumentException>(() => queue.Dequeue(-1));
        Assert.Equal([[1]], Content());
    }

    /// <summary>The positions of some numbers in the file.</summary>
    public enum Position
    {
        BufferSize = 0,
        FirstElementStart = 8,
        LastElementEnd = 24,
        ElementCount = 32,
        FirstElementLength = HeaderSize,
    }

    /// <summary>If these values were trusted, reading the queue could allocate gigabytes.</summary>
    [Theory]
    [InlineData(Position.BufferSize, long.MaxValue)]
    [InlineData(Position.FirstElementStart, 1L << 40)]
    [InlineData(Position.LastElementEnd, -5)]
    [InlineData(Position.ElementCount, long.MaxValue)]
    [InlineData(Position.FirstElementLength, 2_000_000_000)]
    [InlineData(Position.FirstElementLength, -1)]
    public void A_damaged_file_is_rejected(Position position, long value)
    {
        queue.Add(new([1, 2, 3]));
        queue.Dispose();
        using (var file = File.OpenWrite(FilePath))
        {
            // Overwrites 8 bytes at each position. The length of an element has only 4, so there
            // the lower half of the value becomes the length and the rest covers the element's own
            // bytes.
            file.Position = (long)position;
            file.Write(BitConverter.GetBytes(value));
        }

        queue = new(forceFlush: true, FilePath);
        // Both steps are inside, because damage may be noticed on opening or only when the
        // elements are read.
        Assert.Throws<InvalidDataException>(() =>
        {
            queue.Initialize();
            Content();
        });
    }
}
