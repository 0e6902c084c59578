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
    public void Language_codes_include_the_region_or_for_Chinese_the_script(string culture, string expected) =>
        Assert.Equal(expected, LanguageCode.Of(new CultureInfo(culture)));
}
