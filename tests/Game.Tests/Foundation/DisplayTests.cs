/*
 * Checks that labels below an object swap their font for the registered one of the same name.
 */
namespace Zorvane.Game.Tests;

public sealed class DisplayTests : GameTest
{
    [Fact]
    public void Texts_of_a_bundle_take_the_programs_own_font()
    {
        Resources.AddFrom(typeof(TextFontReload).Assembly);
        Font Read(string name)
        {
            var font = Font.FromBytes(Resources.Bytes("Fonts/OpenSans-ExtraBold")!);
            font.Name = name;
            return font;
        }
        var own = Read("Bold");
        Resources.Register("Bold", () => own);
        var root = SceneObject.Create("root");
        var (known, strange) = (new SceneObject("known", root).Add<TextLabel>(), new SceneObject("strange", root).Add<TextLabel>());
        var strangeFont = strange.Font = Read("Strange");
        // A second copy with the registered name, so only a real swap makes it the same object as
        // own.
        known.Font = Read("Bold");
        // Inactive labels have to be reached too.
        known.Object.SetActive(false);
        root.ReloadTextFontRecursive();
        Assert.Same(own, known.Font);
        Assert.Same(strangeFont, strange.Font);
    }
}
