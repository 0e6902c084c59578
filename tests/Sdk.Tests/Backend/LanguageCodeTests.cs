/*
 * Checks that LanguageCode.Of keeps names such as pt-BR or de, but reduces a Chinese culture to
 * language and script, so that zh-TW gives zh-Hant.
 */
using System.Globalization;

namespace Zorvane.Game.Tests;

public sealed class LanguageCodeTests
{
    [Theory]
    [InlineData("", "en-US")]
    [InlineData("pt-BR", "pt-BR")]
    [InlineData("de", "de")]
    [InlineData("zh-Hant-TW", "zh-Hant")]
    [InlineData("zh-CN", "zh-Hans")]
    [InlineData("zh-TW", "zh-Hant")]
    public void Language_codes_keep_the_region_but_Chinese_ones_have_a_script_instead(
        string culture, string expected) =>
        Assert.Equal(expected, LanguageCode.Of(new CultureInfo(culture)));
}
