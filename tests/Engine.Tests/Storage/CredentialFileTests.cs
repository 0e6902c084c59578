namespace Zorvane.Engine.Tests;

public sealed class CredentialFileTests : DataFolderTest
{
    [Fact]
    public void Credentials_are_saved_immediately_and_readable_only_by_the_owner()
    {
        var path = Path.Combine(Root, "credentials");
        var store = new CredentialFile(path);
        store.Set("Production", "old token");
        store.Set("Production", "token \"1\"");
        store.Set("Staging", "token 2");
        store.Remove("Staging");

        var next = new CredentialFile(path);
        Assert.Equal("token \"1\"", next.Get("Production"));
        Assert.False(next.Has("Staging"));
        Assert.Null(next.Get("Staging"));

        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        }
    }

    /// <summary>The JSON parser quotes the second content in its error message.</summary>
    [Theory]
    [InlineData("{\"Production\": \"secret\", \"Staging\": secret}")]
    [InlineData("\"secret\"")]
    public void A_corrupt_file_counts_as_empty_and_its_content_is_not_logged(string content)
    {
        var path = Path.Combine(Root, "credentials");
        File.WriteAllText(path, content);

        var store = new CredentialFile(path);
        Assert.False(store.Has("Production"));
        Assert.DoesNotContain("secret", Assert.Single(Logged).Text);

        store.Set("Production", "new");
        Assert.Equal("new", new CredentialFile(path).Get("Production"));
    }

    [Fact]
    public void A_locked_file_is_not_overwritten_later()
    {
        var path = Path.Combine(Root, "credentials");
        new CredentialFile(path).Set("Production", "old");

        var store = new CredentialFile(path);
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(store.Has("Production"));
        }

        store.Set("Production", "of this run");
        Assert.Equal("of this run", store.Get("Production"));
        Assert.Equal("old", new CredentialFile(path).Get("Production"));
    }
}
