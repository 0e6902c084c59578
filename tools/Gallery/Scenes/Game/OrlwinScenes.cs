using static Zorvane.Scripts.Look;
using static Zorvane.Scripts.Orlwin.OrlwinPopupUIStates;

namespace Zorvane.Gallery.Scenes;

/// <summary>Orlwin, the hedgehog who appears at the end of some games.</summary>
static class OrlwinScenes
{
    /// <summary>All poses, mirrored where the result screen mirrors them.</summary>
    [Demo("orlwin/poses", Script = "wait 1.2; picture")]
    static SceneObject Poses()
    {
        var poses = Enum.GetValues<EndPopup>().Select(static kind =>
            Box($"{kind}").With(Show(kind), Note($"{kind}").Pin(Align.Top)));
        return Page("Poses").With(Box().Pin(Align.Center).AsGrid(2, 500, 520).With([.. poses]));
    }

    static SceneObject Show(EndPopup kind)
    {
        var orlwin = OrlwinPopupUIStates.Build();
        var states = orlwin.Get<OrlwinPopupUIStates>()!;
        states.SetVisible(true);
        states.endPopupStates.SetState(kind);
        states.SetFlippedPopupImage(kind);
        return orlwin;
    }
}
