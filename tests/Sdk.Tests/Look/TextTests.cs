/*
 * Searches the templates, including their inactive children, for Localized components whose term
 * translates to an empty text, and lists each as template, term and object name.
 */
namespace Zorvane.Game.Tests;

public sealed class TextTests : GameTest
{
    [Fact]
    public void All_terms_in_the_templates_are_in_the_text_files()
    {
        GameResources.Register();

        // Texts without a term are set at run time.
        var missing = from name in Templates.Names
                      from text in Templates.Find(name)!.GetAllInChildren<Localized>(withInactive: true)
                      where text.Term is { } term && Localization.Translate(term).Length == 0
                      select $"{name}: {text.Term} on '{text.Name}'";
        Assert.Empty(missing);
    }
}
