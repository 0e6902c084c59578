/*
 * Checks that resources are found by path without extension, whether embedded in an assembly or
 * registered with a factory. An asset from a factory is built on demand and reused until it is
 * destroyed.
 */
namespace Zorvane.Engine.Tests;

public sealed class ResourcesTests : DataFolderTest
{
    sealed class Settings : Asset
    {
        public int Loads;

        public override void OnLoaded()
        {
            Loads++;
            // The asset must already be registered as loaded when this runs. Otherwise, the nested
            // load would build another one and recurse.
            Assert.Same(this, Resources.Load<Settings>("Configs/settings"));
        }
    }

    [Fact]
    public void Embedded_files_are_found_by_name_without_extension()
    {
        Resources.AddFrom(typeof(ResourcesTests).Assembly);
        Assert.Equal("{ \"size\": 9 }\n", Resources.Text("Boards/board.one"));
        Assert.Equal(14, Resources.Bytes("Boards/board.one")?.Length);
        Assert.Null(Resources.Text("Boards/missing"));
        Assert.Null(Resources.Bytes("Boards"));
        // A name of the wrong kind gives null like a missing one, without a log entry.
        Assert.Null(Resources.Load<Settings>("Boards/board.one"));
        Assert.Empty(Logged);
    }

    [Fact]
    public void An_asset_is_created_on_first_load_and_again_after_it_was_destroyed()
    {
        var built = 0;
        Resources.Register("Configs/settings", () =>
        {
            built++;
            return new Settings();
        });
        Assert.Equal(0, built);

        var settings = Resources.Load<Settings>("Configs/settings")!;
        // The name is the last part of the path.
        Assert.Equal("settings", settings.Name);
        Assert.Equal(1, settings.Loads);
        Assert.Equal(1, built);
        // Asking for the base type must find the same object, not build a second.
        Assert.Same(settings, Resources.Load<Asset>("Configs/settings"));

        settings.DestroyNow();
        Assert.NotSame(settings, Resources.Load<Settings>("Configs/settings"));
    }
}
