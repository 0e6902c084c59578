using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class ProgressionEventMapView
{
    /// <summary>How far the mist at the top extends above the view, where the map continues behind the logo.</summary>
    const float AboveView = 100;

    /// <summary>
    /// Builds the map. Horizontal swipes are reported by the <see cref="SwipeComponent"/> on the same object.
    /// </summary>
    public static SceneObject Build()
    {
        var whole = Box("Map")
            .Fill()
            .Add(out Image area)
            .Add(out ScrollView scroll)
            .Add(out SwipeComponent _)
            .Add(out ProgressionEventMapView view);
        area.Color = Color.Clear;
        view.scrollRect = scroll;
        scroll.Changed.Wire(view, static (v, _) => v.OnScrollRectChanged());

        var content = BuildContent(view).Get(out scroll.Content);
        var viewport = Box("View").Fill().Get(out scroll.Viewport).With(content);

        var topMist = EdgeFade(Color.White, height: 510)
            .Pin(Align.Top, 0, -AboveView)
            .FillWidth()
            .Get(out view.topMist);
        var bottomMist = EdgeFade(Color.White, height: 300, atBottom: true).Get(out view.bottomMist);

        var blocker = Box("Blocker").Fill().Hidden().Add(out Image blockerArea).Get(out view.scrollBlocker);
        blockerArea.Color = Color.Clear;

        return whole.With(viewport, topMist, bottomMist, blocker);
    }

    static SceneObject BuildContent(ProgressionEventMapView view) =>
        Box("Content").Height(1920).Pin(Align.Bottom).FillWidth().With(
            MapGround.Build().Get(out view.ground),
            Layer("Way").Get(out view.mapProgressLineParent),
            Layer("Pipes").Get(out view.mapPipesContainer),
            Layer("Levels").Get(out view.mapElementsContainer),
            Layer("Front").Get(out view.frontLayer),
            Layer("Awards").Hidden().Get(out view.mapAwardsStorage),
            Layer("Images").Hidden().Get(out view.mapImagesStorage));

    /// <summary>Builds a layer whose origin is the centre of its bottom edge, like that of the path.</summary>
    static SceneObject Layer(string name)
    {
        var layer = Box(name).Fill();
        layer.Rectangle.Pivot = new(0.5f, 0);
        return layer;
    }
}
