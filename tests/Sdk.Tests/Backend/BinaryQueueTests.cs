using System.Buffers.Binary;

namespace Zorvane.Game.Tests;

public sealed class BinaryQueueTests : IDisposable
{
    const int HeaderSize = 40;
    const int FirstBufferSize = 102400;

    readonly string folder = Directory.CreateTempSubdirectory("zorvane-queue-").FullName;
    BinaryQueue queue;

    public BinaryQueueTests() => queue = Open();

    string FilePath => Path.Combine(folder, "queue");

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
        queue.ForEach(reader => content.Add(reader.ReadBytes((int)reader.BaseStream.Length)));
        return content;
    }

    /// <summary>Returns the five numbers of the file's header, followed by the size of the file.</summary>
    long[] Header()
    {
        queue.Dispose();
        var file = File.ReadAllBytes(FilePath);
        queue = Open();

        var fields = Enumerable.Range(0, 5).Select(i => BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(i * 8)));
        return [.. fields, file.Length];
    }

    [Fact]
    public void The_file_starts_with_a_header_followed_by_the_first_element()
    {
        Assert.Equal([FirstBufferSize, 40, 40, 40, 0, FirstBufferSize + HeaderSize], Header());

        queue.Add(new([.. Enumerable.Repeat((byte)7, 100)]));
        Assert.Equal([FirstBufferSize, 40, 144, 144, 1, FirstBufferSize + HeaderSize], Header());

        queue.Dispose();
        Assert.Equal([100, 0, 0, 0, 7, 7], File.ReadAllBytes(FilePath)[40..46]);
        queue = Open();
    }

    /// <summary>In the first case, the ring buffer only wraps around. In the others, it also grows.</summary>
    [Theory]
    [InlineData(1, 300)]
    [InlineData(2, 30_000)]
    [InlineData(3, 150_000)]
    public void The_queue_behaves_like_one_in_memory(int seed, int largest)
    {
        var random = new Random(seed);
        var model = new Queue<byte[]>();
        var ringed = 0;
        for (var step = 0; step < 2000; step++)
        {
            var addProbability = model.Count > 20 ? 0.3 : 0.6;
            if (random.NextDouble() < addProbability) Add();
            else Remove();
            if (queue.Ringed) ringed++;

            if (step % 200 == 0) Reopen();
            if (step % 50 == 0) AssertSameContent();
        }
        Assert.NotEqual(0, ringed);

        void Add()
        {
            var element = new byte[random.Next(largest)];
            random.NextBytes(element);
            model.Enqueue(element);
            queue.Add(new(element));
        }

        void Remove()
        {
            var count = random.Next(Math.Min(model.Count, 5) + 1);
            for (var i = 0; i < count; i++) model.Dequeue();
            queue.Dequeue(count);
        }

        void AssertSameContent()
        {
            var content = Content();
            Assert.Equal(model.Count, content.Count);
            foreach (var (expected, actual) in model.Zip(content)) Assert.True(expected.AsSpan().SequenceEqual(actual));
        }
    }

    /// <summary>
    /// The newest element would end where the oldest begins, which would look like an empty ring buffer.
    /// </summary>
    [Fact]
    public void The_buffer_grows_before_it_is_full_to_the_last_byte()
    {
        const int lengthSize = 4;
        const int front = 50_000;

        queue.Add(new(new byte[front]));
        queue.Add(new(new byte[FirstBufferSize - front - 2 * lengthSize - 1]));

        queue.Dequeue(1);
        queue.Add(new(new byte[front]));
        Assert.Equal(2, Content().Count);
    }

    [Fact]
    public void Removing_more_elements_than_exist_throws()
    {
        queue.Add(new([1]));
        Assert.Throws<ArgumentOutOfRangeException>(() => queue.Dequeue(2));
        Assert.Throws<ArgumentException>(() => queue.Dequeue(-1));
        Assert.Equal([[1]], Content());
    }

    /// <summary>If these values were trusted, reading the queue could allocate gigabytes.</summary>
    [Theory]
    [InlineData(0, long.MaxValue)]
    [InlineData(8, 1L << 40)]
    [InlineData(24, -5)]
    [InlineData(32, long.MaxValue)]
    [InlineData(40, 2_000_000_000)]
    [InlineData(40, -1)]
    public void A_damaged_file_is_rejected(int offset, long value)
    {
        queue.Add(new([1, 2, 3]));
        queue.Dispose();
        using (var file = File.OpenWrite(FilePath))
        {
            file.Position = offset;
            file.Write(BitConverter.GetBytes(value));
        }

        queue = new(forceFlush: true, FilePath);
        Assert.Throws<InvalidDataException>(() =>
        {
            queue.Initialize();
            Content();
        });
    }
}
