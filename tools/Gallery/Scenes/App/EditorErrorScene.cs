using Zorvane.Scripts.LevelEditor;

namespace Zorvane.Gallery.Scenes;

/// <summary>The error that designers see when a level cannot be saved.</summary>
static class EditorErrorScene
{
    [Demo("editor/error", Script = "wait 0.2; picture; click Close; picture closed")]
    static SceneObject Show()
    {
        MainThread.Post(static () =>
            throw new UnprocessableEntityException(new() { ["name"] = "must have at most 200 characters" }));
        return ExceptionDisplay.Build();
    }
}
