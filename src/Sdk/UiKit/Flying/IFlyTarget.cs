using System.Numerics;

/// <summary>Where flying items land.</summary>
public interface IFlyTarget
{
    /// <summary>Holds what appears on arrival.</summary>
    SceneObject GetFlyTargetTransform();
    /// <summary>The screen that a flying item moves into when it starts.</summary>
    SceneObject? GetFlyTargetParentScreenTransform();
    Vector3 Position();
    /// <summary>How much the bulge of the path varies; 0 for not at all.</summary>
    float AnimationRandomPart();
    /// <summary>The size that an item takes on the way, if any.</summary>
    Vector2? TargetSize();
    Ease AnimationEase();
    void OnFlyStart();
    void OnFlyFinished();
}
