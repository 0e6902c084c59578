using System.Numerics;

/// <summary>A target for flying items.</summary>
public interface IFlyTarget
{
    /// <summary>The parent object for effects that appear on arrival.</summary>
    SceneObject GetFlyTargetTransform();
    /// <summary>The screen to which an item is moved when its flight starts; null to leave it where it is.</summary>
    SceneObject? GetFlyTargetParentScreenTransform();
    Vector3 Position();
    /// <summary>How much the curve of the path varies randomly; 0 for no variation.</summary>
    float AnimationRandomPart();
    /// <summary>The size that an item reaches during its flight, or null to keep its size.</summary>
    Vector2? TargetSize();
    Ease AnimationEase();
    void OnFlyStart();
    void OnFlyFinished();
}
