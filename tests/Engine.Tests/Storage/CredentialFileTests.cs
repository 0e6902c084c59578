/*
 * Checks that stored tokens reach the disk at once, stay private to the owner and survive damaged
 * or locked files. The tests read results through a second CredentialFile on the same path,
 * because the first could answer from memory.
 */
namespace Zorvane.Engine.Tests;

public sealed class CredentialFileTests : DataFolderTest
{
    string FilePath => Path.Combine(Root, "credentials");

    [Fact]
    public void Credentials_are_saved_immediately()
    {
        var store = new CredentialFile(FilePath);
        store.Set("Production", "old token");
        store.Set("Production", "token \"1\"");
        // The escaped quotes must survive the round trip, and the second Set must have replaced
        // the first.
        Assert.Equal("token \"1\"", new CredentialFile(FilePath).Get("Production"));
    }

    [Fact]
    public void Removed_credentials_do_not_return()
    {
        var store = new CredentialFile(FilePath);
        store.Set("Production", "token 1");
        store.Set("Staging", "token 2");
        store.Remove("Staging");

        var next = new CredentialFile(FilePath);
        Assert.False(next.Has("Staging"));
        Assert.Null(next.Get("Staging"));
        Assert.True(next.Has("Production"));
    }

    [Fact]
    public void Only_the_owner_can_read_the_file()
    {
        if (OperatingSystem.IsWindows()) return;   // the permissions of the user's profile folder apply there

        new CredentialFile(FilePath).Set("Production", "token");
        // Compares the exact mode, so a single extra bit for the group or others fails.
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    /// <summary>The JSON parser quotes the second content in its error message.</summary>
    [Theory]
    [InlineData("{\"Production\": \"secret\", \"Staging\": secret}")]
    [InlineData("\"secret\"")]
    public void A_corrupt_file_counts_as_empty_and_its_content_is_not_logged(string content)
    {
        File.WriteAllText(FilePath, content);

        var store = new CredentialFile(FilePath);
        Assert.False(store.Has("Production"));
        // Also demands exactly one log entry. The second content is valid JSON, but a string
        // instead of an object.
        Assert.DoesNotContain("secret", Assert.Single(Logged).Text);

        store.Set("Production", "new");
        Assert.Equal("new", new CredentialFile(FilePath).Get("Production"));
    }

    [Fact]
    public void A_locked_file_is_not_overwritten_later()
    {
        new CredentialFile(FilePath).Set("Production", "old");

        var store = new CredentialFile(FilePath);
        // The first lookup meets the lock, so this store never learns what the file holds.
        using (Lock(FilePath)) Assert.False(store.Has("Production"));

        store.Set("Production", "of this run");
        Assert.Equal("of this run", store.Get("Production"));
        // The new token lives in memory only. Writing it would have replaced entries that could
        // not be read.
        Assert.Equal("old", new CredentialFile(FilePath).Get("Production"));
    }
}
