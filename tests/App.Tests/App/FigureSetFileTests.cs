/*
 * Checks which figure sets the game accepts from a downloaded file and from the remote config. A
 * set lists figures by name with their frequencies, while their shapes come from a separate map,
 * so a name without a usable shape cannot be played. The first test serves its own file, the
 * second lets the started game download one, and the third passes new values straight to the
 * remote config.
 */
using System.Text;
using Newtonsoft.Json;
using Zorvane.Engine.Tests;

namespace Zorvane.Game.Tests;

public sealed class FigureSetFileTests : GameTest
{
    /// <summary>
    /// "late" has no set for what comes before 3, and the second set of "partly_empty" has no
    /// usable figure. Either gap rejects the whole id, so even the valid first set of
    /// "partly_empty" is not returned.
    /// </summary>
    const string File = """
        {
          "kind": [{ "from": 0, "set": { "figures_frequency": { "seed": 2.5 } } }],
          "late": [{ "from": 3, "set": { "figures_frequency": { "seed": 1 } } }],
          "partly_empty": [
            { "from": 0, "set": { "figures_frequency": { "seed": 1 } } },
            { "from": 3, "set": { "figures_frequency": { "unknown": 1 } } }
          ]
        }
        """;

    [Fact]
    public void Only_figure_sets_that_fill_every_bank_are_read_from_the_server_file()
    {
        using var server = new TestServer(static context => TestServer.Send(context, Encoding.UTF8.GetBytes(File)));
        // The file names figures without shapes. The game is not started here, so the resources
        // that contain the shapes must be added first.
        Resources.AddFrom(typeof(GameResources).Assembly);

        Finish(ZorvaneConfig.LoadFigureSets(server.Url + "/sets"));

        var kindSet = ZorvaneConfig.GetFigureSetById("kind")![0].Set!;
        Assert.Equal(["seed"], kindSet.Figures.Select(static figure => figure.Name));
        Assert.All(["late", "partly_empty", "missing"], static id => Assert.Null(ZorvaneConfig.GetFigureSetById(id)));
    }

    [Fact]
    public void The_game_downloads_the_figure_sets_of_the_built_in_server()
    {
        Program.Start();
        // The download goes on after Start has returned, so the set is not there at once.
        WaitFor(static () => ZorvaneConfig.GetFigureSetById("4") is not null);

        var kindest = Assert.Single(ZorvaneConfig.GetFigureSetById("4")!).Set!;
        Assert.Contains(kindest.Figures, static figure => figure is { Name: "seed", Value: "1", Frequency: 14 });
        AssertNothingFailed();
    }

    /// <summary>
    /// The new config has no shape for "unknown", an invalid one for "broken", and another one for "pair", whose usual
    /// shape may already be in use in a running game.
    /// </summary>
    [Theory]
    [InlineData(true, "11")]
    [InlineData(false, "1")]
    public void New_figures_need_a_valid_shape_and_known_ones_keep_theirs(bool isPairKnown, string shapeOfPair)
    {
        Resources.AddFrom(typeof(GameResources).Assembly);
        // Looking up the shape is what makes the figure known. From then on "pair" keeps "11",
        // while without this step it takes "1" from the new config.
        if (isPairKnown) Assert.Equal("11", ZorvaneConfig.FiguresShapeMap.GetFigureShape("pair"));

        var values = JsonConvert.DeserializeObject<Dictionary<string, object?>>("""
            {
              "figures_shape_map": { "figures_shapes": { "fresh": "101", "pair": "1", "broken": "1x" } },
              "figure_set": [
                {
                  "from": 0,
                  "set": { "figures_frequency": { "fresh": 2, "unknown": 5, "pair": 1, "broken": 1, "seed": 3 } }
                }
              ]
            }
            """)!;
        SDK.RemoteConfig.NewValuesFetched(values);

        var figures = ZorvaneConfig.ClassicFigureSet[0].Set!.Figures;
        // Three of the five figures remain, in the order of the config. "seed" is missing from the
        // new shape map and still has its shipped shape "1".
        Assert.Equal(
            [("fresh", "101", 2f), ("pair", shapeOfPair, 1f), ("seed", "1", 3f)],
            figures.Select(static figure => (figure.Name, figure.Value, figure.Frequency)));
    }
}
