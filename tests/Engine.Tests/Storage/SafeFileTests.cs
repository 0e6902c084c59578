/*
 * Checks how SafeFile keeps names inside a folder, replaces files only after a complete write and
 * waits for locked files.
 */
namespace Zorvane.Engine.Tests;

public sealed class SafeFileTests : DataFolderTest
{
    /// <summary>
    /// "..a" is an ordinary name, as only a whole ".." part climbs. "../files-of-another" resolves
    /// to a path that starts with the text of the folder's own path, so a prefix check without the
    /// separator would accept it.
    /// </summary>
    [Theory]
    [InlineData("QRVAnalytics/remote_config", true)]
    [InlineData("..a", true)]
    [InlineData("../a", false)]
    [InlineData("/a", false)]
    [InlineData("C:\\a", false)]
    [InlineData("a/../../b", false)]
    [InlineData("../files-of-another", false)]
    [InlineData("..", false)]
    [InlineData(".", false)]
    [InlineData("a/..", false)]
    [InlineData("a\0b", false)]
    [InlineData("", false)]
    public void Names_cannot_escape_their_folder(string name, bool isInside)
    {
        var folder = Path.Combine(Root, "files");
        Assert.Equal(isInside, SafeFile.TryResolve(folder, name, out var path));
        Assert.Equal(isInside ? Path.GetFullPath(name, folder) : "", path);
    }

    [Fact]
    public void A_failed_write_keeps_the_old_file_and_leaves_no_other_files()
    {
        var path = Path.Combine(Folders.Files, "sub", "document");
        SafeFile.Write(path, static s => s.Write("old"u8));

        // The callback fails after it has written, so the new bytes must have gone somewhere other
        // than the old file.
        Assert.Throws<InvalidOperationException>(() => SafeFile.Write(path, static s =>
        {
            s.Write("new"u8);
            throw new InvalidOperationException();
        }));

        Assert.Equal("old", File.ReadAllText(path));
        // Lists the whole folder, so a leftover temporary file fails too.
        Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    [Fact]
    public void Reading_waits_for_a_file_that_is_locked_for_a_moment()
    {
        var path = Path.Combine(Folders.Files, "document");
        File.WriteAllText(path, "text");
        var usualTimeout = SafeFile.LockTimeout;
        // Long enough that a slow machine does not time out before the lock is released.
        SafeFile.LockTimeout = TimeSpan.FromMinutes(1);
        try
        {
            Task<byte[]> reading;
            using (Lock(path))
            {
                reading = Task.Run(() => SafeFile.Read(path));
                // Still unfinished after 20 ms means that the read is waiting. A read that failed
                // at once would throw here.
                Assert.False(reading.Wait(TimeSpan.FromMilliseconds(20)));
            }
            Assert.Equal("text"u8, reading.Result);
        }
        finally { SafeFile.LockTimeout = usualTimeout; }
    }
}
