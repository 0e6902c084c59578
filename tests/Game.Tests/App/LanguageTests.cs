/*
 * Checks that the first start takes its language from the system, with English for one that has no
 * translation, and that later starts keep it.
 */
using System.Globalization;

namespace Zorvane.Game.Tests;

public sealed class LanguageTests : GameTest
{
    [Theory]
    [InlineData("de-AT", "Spielen")]
    [InlineData("ru", "Играть")]
    [InlineData("ja-JP", "Play")]
    public void The_first_start_speaks_as_the_system_does_if_it_can(string system, string play)
    {
        CultureInfo.CurrentUICulture = new(system);
        Program.Start();
        Assert.Equal(play, Localization.Translate("Lobby/Play"));
    }

    [Fact]
    public void Later_starts_keep_the_language()
    {
        CultureInfo.CurrentUICulture = new("fr-FR");
        Program.Start();
        Restart();
        // A different system language shows that "fr" comes from the first start.
        CultureInfo.CurrentUICulture = new("es-ES");
        Program.Start();
        Assert.Equal("fr", Localization.CurrentCode);
    }
}
