namespace Zorvane.Engine.Tests;

public sealed class CredentialFileTests : DataFolderTest
{
    [Fact]
    public void A_credential_is_durable_at_once_and_for_the_owner_only()
    {
        var path = Path.Combine(Root, "credentials");
        var store = new CredentialFile(path);
        store.Set("Production", "token \"1\"");
        store.Set("Staging", "token 2");
        store.Remove("Staging");

        var next = new CredentialFile(path);
        Assert.Equal("token \"1\"", next.Get("Production"));
        Assert.False(next.Has("Staging"));
        Assert.Null(next.Get("Staging"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    /// <summary>What the reader says of the second one quotes it.</summary>
    [Theory]
    [InlineData("{\"Production\": \"secret\", \"Staging\": secret}")]
    [InlineData("\"secret\"")]
    public void An_unreadable_file_counts_as_empty_and_its_content_stays_out_of_the_log(string content)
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
    public void A_file_that_is_held_is_left_to_the_next_run()
    {
        var path = Path.Combine(Root, "credentials");
        new CredentialFile(path).Set("Production", "old");
        var store = new CredentialFile(path);
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Assert.False(store.Has("Production"));
        store.Set("Production", "of this run");
        Assert.Equal("of this run", store.Get("Production"));
        Assert.Equal("old", new CredentialFile(path).Get("Production"));
    }
}
