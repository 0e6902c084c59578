/*
 * Passes addresses to WebLinks.Open while OverrideHandler records the link, and compares the
 * returned value and the recorded Uri with what is expected.
 */
namespace Zorvane.Engine.Tests;

public sealed class WebLinksTests : HostTest
{
    /// <summary>
    /// In the refused mail link, %41 is an escaped A, so its second parameter reads "Attach".
    /// </summary>
    [Theory]
    [InlineData("https://example.com/a?b=c#d", true)]
    [InlineData("http://example.com/", true)]
    [InlineData("mailto:a@b?subject=x%20y", true)]
    [InlineData("mailto:a@b?subject=x&%41ttach=/etc/passwd", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:x", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("--help", false)]
    [InlineData("a b", false)]
    [InlineData("", false)]
    public void Only_web_and_mail_links_are_opened_and_they_stay_unchanged(string url, bool opens)
    {
        Uri? opened = null;
        WebLinks.OverrideHandler = link =>
        {
            opened = link;
            return true;
        };

        var isOpened = WebLinks.Open(url);

        Assert.Equal(opens, isOpened);
        Assert.Equal(opens ? url : null, opened?.AbsoluteUri);
    }
}
