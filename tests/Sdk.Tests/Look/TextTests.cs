namespace Zorvane.Game.Tests;

public sealed class TextTests : GameTest
{
    [Fact]
    public void Every_text_of_every_screen_is_in_the_text_files()
    {
        GameResources.Register();
        var missing = from name in Templates.Names
                      from text in Templates.Find(name)!.GetAllInChildren<Localized>(withInactive: true)
                      where text.Term is { } term && Localization.Translate(term).Length == 0   // the others are set by their screens
                      select $"{name}: {text.Term} on '{text.Name}'";
        Assert.Empty(missing);
    }
}
