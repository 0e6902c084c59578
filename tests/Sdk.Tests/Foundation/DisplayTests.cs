/*
 * Checks three parts of the display: templates chosen by a translated term, the replacement of
 * fonts, and images that bend together. Each test builds a few scene objects, triggers one change
 * and inspects the objects that result.
 */
namespace Zorvane.Game.Tests;

public sealed class DisplayTests : GameTest
{
    [Fact]
    public void The_displayed_template_follows_the_language()
    {
        var texts = """
            {
              "languages": [{ "code": "en", "name": "English" }, { "code": "de", "name": "Deutsch" }],
              "terms": { "Flag": { "en": "Union", "de": "Tricolour" } }
            }
            """u8.ToArray();
        Localization.Load(new MemoryStream(texts));
        foreach (var name in new[] { "Union", "Tricolour" })
        {
            // A translation of the term serves as the name of a template: in English, Flag leads
            // to Union.
            Templates.Register<Image>(name, () => new SceneObject(name).Add<Image>().Object);
        }

        var place = SceneObject.Create("place");
        place.Add<LocalizeTemplateTargetLoader>().term = "Flag";
        Host.Frame();
        Assert.Equal("Union(Clone)", Assert.Single(place.Children).Name);

        Localization.CurrentCode = "de";
        Host.Frame();
        // The single child also proves that the copy for the previous language is gone.
        Assert.Equal("Tricolour(Clone)", Assert.Single(place.Children).Name);
    }

    [Fact]
    public void Bundled_fonts_are_replaced_by_the_programs_fonts_of_the_same_name()
    {
        // Has to come first, because CreateFont reads its data from these resources.
        Resources.AddFrom(typeof(TextFontReload).Assembly);
        var bold = CreateFont("Bold");
        Resources.Register("Bold", () => bold);
        var bundledBold = CreateFont("Bold");
        var bundledScript = CreateFont("Script");   // the program has no such font

        var root = SceneObject.Create("root");
        var hiddenLabel = new SceneObject("hidden", root).Add<TextLabel>();
        hiddenLabel.Font = bundledBold;
        // Inactive, so that the replacement has to reach hidden objects as well.
        hiddenLabel.Object.SetActive(false);
        var label = new SceneObject("shown", root).Add<TextLabel>();
        label.Font = bundledScript;

        root.ReloadTextFontRecursive();
        Assert.Same(bold, hiddenLabel.Font);
        Assert.Same(bundledScript, label.Font);

        static Font CreateFont(string name)
        {
            // The fonts share their data and differ only in name, so Assert.Same is needed to tell
            // two of the same name apart.
            var font = Font.FromBytes(Resources.Bytes("Fonts/OpenSans-ExtraBold")!);
            font.Name = name;
            return font;
        }
    }

    [Fact]
    public void Bending_applies_to_all_linked_images()
    {
        var first = Create();
        var second = Create();
        var third = Create();
        first.benders.Add(second);
        // The first image has no direct link to the third, so the second must pass the bend on.
        second.benders.Add(third);

        first.ApplyBend(0.5f);
        Assert.Equal(0.5f, third.MainRenderer!.MaterialForRendering.GetFloat("_BendAmount"));

        static Bender Create() => SceneObject.Create("bent").Add<Image>().Object.Add<Bender>();
    }
}
