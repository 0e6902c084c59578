using System.Numerics;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.UI.CollectionEvents;

public sealed partial class PlantProgressView
{
    /// <summary>The number of stages, from the seed to the full plant.</summary>
    const int Stages = 6;
    const float Width = 640;
    const float Height = 720;
    const float PotHeight = 210;

    /// <summary>The delay between parts as they unfold, in seconds at normal speed.</summary>
    const float Delay = 0.07f;
    /// <summary>How long each part takes to unfold, in seconds at normal speed.</summary>
    const float Unfolding = 0.45f;

    // The scale of the seed and the seedling at each stage. Some plants have no seedling.
    static readonly float[] seedSizes = [1, 0, 0, 0, 0, 0];
    static readonly float[] seedlingSizes = [0, 1, 0, 0, 0, 0];
    static readonly float[] noSeedlingSizes = [0, 0, 0, 0, 0, 0];

    /// <summary>
    /// Replaces the holder's contents with an objective's plant. Logs an error and returns null if there is none.
    /// </summary>
    public static PlantProgressView? Place(CollectionEventsAssets assets, Objective objective, SceneObject holder)
    {
        foreach (var old in holder.Children.ToArray()) old.Destroy();

        var plantId = objective.GetCurrentPlantId();
        if (!assets.TryGetPlantSet(plantId, out var set))
        {
            ZorvaneLogger.LogError(
                $"Failed to find plant set with plant id: {plantId.Id}, objective id: {objective.ObjectiveId}",
                ZorvaneLogger.Context.Game);
            return null;
        }

        var plant = set.ProgressTemplate.Instantiate(holder);
        var size = holder.Rectangle.Size.Y / Height;
        plant.Rectangle.LocalScale = new(size, size, 1);
        return plant.Get<PlantProgressView>();
    }

    /// <summary>
    /// Returns the plant's stage after the given number of completed steps. The number of steps may differ from the
    /// number of stages, but completing all steps always leads to the last stage.
    /// </summary>
    static int GetStage(int completedSteps, int steps) => (completedSteps * (Stages - 1) + steps - 1) / steps;

    internal static SceneObject Build(PlantKind kind)
    {
        var root = Box(kind.Name).Size(Width, Height).Pin(Align.Bottom)
            .Add(out PlantProgressView view)
            .Add(out view.anim);
        view.nameTerm = $"Plants/{kind.Name}";
        view.anim.KeepState = true;
        view.anim.Graph = BuildGraph(kind);

        var seedPart = new PlantPart(PlantArt.Seed, default, PlantPart.Foot, Rotation: 14, seedSizes);
        var seed = BuildPart(seedPart, "Seed").Pin(Align.Bottom, 0, PotHeight + 8);

        var seedlingPart = new PlantPart(PlantArt.Sprout, default, PlantPart.Foot, Rotation: 0, seedlingSizes);
        var seedling = BuildPart(seedlingPart, "Seedling").Pin(Align.Bottom, 0, PotHeight - 4);

        var body = Box("Body").Size(0, 0).Pin(Align.Bottom, 0, PotHeight - 12);
        for (var i = 0; i < kind.Parts.Length; i++) body.With(BuildPart(kind.Parts[i], $"Part{i}"));

        var glow = Glow(900).Pin(Align.Center).Get(out view.glow);
        var soil = Art(PlantArt.Soil, "Soil").Pin(Align.Bottom, 0, PotHeight - 16);
        var pot = Art(PlantArt.Pot(kind.Pot), "Pot").Pin(Align.Bottom);
        return root.With(glow, soil, seed, seedling, body, pot);
    }

    static SceneObject BuildPart(PlantPart part, string name)
    {
        var art = Art(part.Picture, name);
        var rectangle = art.Rectangle;
        rectangle.AnchorMax = new(0.5f, 0.5f);
        rectangle.AnchorMin = new(0.5f, 0.5f);
        rectangle.Pivot = part.Root;
        rectangle.AnchoredPosition = part.Position;
        rectangle.RotationZ = part.Rotation;
        rectangle.LocalScale = new Vector3(0, 0, 1);
        return art;
    }

    static AnimatorGraph BuildGraph(PlantKind kind)
    {
        var graph = new AnimatorGraph("Stage0").Int(Stage).Float(Speed);
        for (var stage = 0; stage < Stages; stage++)
        {
            graph.State($"Stage{stage}", BuildStageClip(kind, stage), speedBy: Speed)
                .Go(AnimatorGraph.Any, $"Stage{stage}", When.Is(Stage, stage));
        }
        return graph;
    }

    static Clip BuildStageClip(PlantKind kind, int stage)
    {
        var hasSeedling = kind.Sizes[1] == 0;
        var clip = new Clip($"Stage{stage}", 1 + kind.Parts.Length * Delay + Unfolding);
        Unfold(clip, "Seed", seedSizes, stage, start: 0);
        Unfold(clip, "Seedling", hasSeedling ? seedlingSizes : noSeedlingSizes, stage, start: 0.1f);
        Unfold(clip, "Body", kind.Sizes, stage, start: 0);
        for (var i = 0; i < kind.Parts.Length; i++)
        {
            Unfold(clip, $"Body/Part{i}", kind.Parts[i].Sizes, stage, start: 0.25f + i * Delay);
        }

        clip.Turn(
            "Body",
            new(0.2f, -2.5f, Ease.InOutQuad),
            new(0.5f, 2, Ease.InOutQuad),
            new(0.8f, -0.8f, Ease.InOutQuad),
            new(1, 0, Ease.InOutQuad));
        return clip;
    }

    /// <summary>Scales a part to its size at a stage, with a slight overshoot.</summary>
    static void Unfold(Clip clip, string path, float[] sizes, int stage, float start)
    {
        var before = sizes[Math.Max(0, stage - 1)];
        var size = sizes[stage];
        var overshoot = size + (size - before) * 0.12f;
        clip.Scale(
            path,
            new(start, before),
            new(start + Unfolding * 0.7f, overshoot),
            new(start + Unfolding, size, Ease.InOutQuad));
    }
}
