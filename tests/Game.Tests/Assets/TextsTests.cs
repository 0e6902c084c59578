/*
 * Looks through all templates, including inactive children, for terms whose translation is empty,
 * and lists each with its template's name.
 */
using Zorvane.Engine;

namespace Zorvane.Game.Tests;

public sealed class TextsTests : GameTest
{
    [Fact]
    public void Every_term_of_a_template_has_its_text()
    {
        GameResources.Register();
        Assert.Empty(
            from name in Templates.Names
            from text in Templates.Find(name)!.GetAllInChildren<Localized>(inactive: true)
            where text.Term is { } term && Localization.Translate(term).Length == 0
            select $"{name}: {text.Term}");
    }
}
