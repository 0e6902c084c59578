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

    [Fact]
    public void An_unreadable_file_counts_as_empty_and_its_content_stays_out_of_the_log()
    {
        var path = Path.Combine(Root, "credentials");
        File.WriteAllText(path, "{\"Production\": \"secret\", \"Staging\": secret}");
        var store = new CredentialFile(path);
        Assert.False(store.Has("Production"));
        Assert.DoesNotContain("secret", Assert.Single(Logged).Text);
        store.Set("Production", "new");
        Assert.Equal("new", new CredentialFile(path).Get("Production"));
    }
}
