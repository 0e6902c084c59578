using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Translates pointer input into calls to handlers on scene objects, such as <see cref="IPointerDown"/>.
/// </summary>
static class PointerRouter
{
    static PointerEvent pointer = new();
    static bool isPositionKnown;

    /// <summary>The objects that the pointer is over, from the innermost to the root.</summary>
    static List<SceneObject> under = [];
    /// <summary>The objects that the pointer was over before.</summary>
    static List<SceneObject> before = [];
    /// <summary>Whether to update <see cref="under"/> even if the scene has not changed.</summary>
    static bool mustTest;
    static long seenFrameCount;
    static int seenHierarchy;

    /// <summary>The current press, or null if no button is held.</summary>
    static ActivePress? currentPress;
    static (ISurface? Surface, Vector2 At, double Time) lastPress;

    static PointerRouter() => Statics.OnReset(static () =>
    {
        pointer = new();
        isPositionKnown = false;
        under.Clear();
        mustTest = false;
        currentPress = null;
        lastPress = default;
    });

    /// <summary>The objects that receive a press, its click and its drag, and the components that observe it.</summary>
    sealed class ActivePress(SceneObject? hit)
    {
        /// <summary>The object that receives the press itself. Null after the press has ended for it.</summary>
        public SceneObject? Pressed = FindHandler<IPointerDown>(hit);
        public readonly SceneObject? Clicked = FindHandler<IPointerClick>(hit);
        public readonly SceneObject? Dragged = FindHandler<IDrag>(hit);
        public readonly List<IPressObserver> Observers = FindObservers(hit);
    }

    /// <summary>Returns whether the pointer is over the object or one of its descendants.</summary>
    public static bool IsOver(SceneObject o) => under.Contains(o);

    public static void Move(Vector2 position)
    {
        isPositionKnown = true;
        if (position == Pointer.Position) return;

        Pointer.Position = position;
        mustTest = true;
    }

    /// <summary>
    /// Treats the pointer as being over nothing until it moves or presses again. Has no effect during a press, which
    /// continues outside the window.
    /// </summary>
    public static void Leave()
    {
        if (currentPress is not null) return;

        isPositionKnown = false;
        mustTest = true;
        Hover(null);
    }

    /// <summary>Starts a press, unless another one is in progress.</summary>
    public static void Press(PointerButton button, bool isTouch)
    {
        if (currentPress is not null) return;

        ProcessMovement();
        isPositionKnown = true;
        if (button is PointerButton.Left) Pointer.Press(isTouch);

        var hit = HitTest.At(Pointer.Position);
        Hover(hit);
        if (IsStrayDoublePress(hit)) hit = null;
        else lastPress = (hit?.GetInParents<ISurface>(), Pointer.Position, Time.RealExact);

        pointer.Id = (int)button;
        pointer.Button = button;
        pointer.PressPosition = pointer.Position;

        var press = new ActivePress(hit);
        currentPress = press;
        if (hit?.GetInParents<Selectable>() != Focus.Current) Focus.Set(null);
        foreach (var observer in press.Observers) Guard(observer, static (o, e) => o.OnPressBegan(e));
        Send<IPointerDown>(press.Pressed, static (h, e) => h.OnPointerDown(e));
    }

    /// <summary>
    /// Returns whether this is the second press of a double press, and the surface under the pointer is no longer the
    /// one that the first press hit.
    /// </summary>
    static bool IsStrayDoublePress(SceneObject? hit)
    {
        var hasSurfaceChanged = lastPress.Surface is not null && lastPress.Surface != hit?.GetInParents<ISurface>();
        return hasSurfaceChanged
            && Time.RealExact - lastPress.Time < Pointer.DoublePressSeconds
            && Vector2.Distance(Pointer.Position, lastPress.At) < Pointer.DragThreshold;
    }

    static List<IPressObserver> FindObservers(SceneObject? hit)
    {
        List<IPressObserver> found = [];
        for (var o = hit; o is not null; o = o.Parent)
        {
            foreach (var component in o.ComponentSpan)
            {
                if (component is IPressObserver observer && component.IsActiveAndEnabled) found.Add(observer);
            }
        }
        return found;
    }

    public static void Release(PointerButton button)
    {
        if (currentPress is not { } press || button != pointer.Button) return;

        ProcessMovement();
        var hit = HitTest.At(Pointer.Position);
        Hover(hit);

        var clicked = press.Clicked;
        var isClick = clicked is not null && !pointer.Dragging && FindHandler<IPointerClick>(hit) == clicked;
        End(press, isClick);
        if (Pointer.IsTouch) Leave();
    }

    public static void RestartPress()
    {
        if (currentPress is null) return;

        var from = pointer.PressPosition;
        var to = Pointer.Position;
        Cancel();
        lastPress = default;
        Move(from);
        Press(pointer.Button, Pointer.IsTouch);
        Move(to);
    }

    /// <summary>Cancels the current press, for example because the window has lost the focus.</summary>
    public static void Cancel()
    {
        if (currentPress is not { } press) return;

        Send<Selectable>(press.Pressed, static (control, _) => control.Clear());
        End(press, isClick: false);
    }

    public static void Wheel(Vector2 delta)
    {
        ProcessMovement();
        pointer.Wheel = delta;
        Send<IWheel>(FindHandler<IWheel>(HitTest.At(Pointer.Position)), static (h, e) => h.OnWheel(e));
        pointer.Wheel = default;
    }

    /// <summary>
    /// Processes the latest movement, and updates which objects are under the pointer if that may have changed.
    /// </summary>
    public static void EndDispatch()
    {
        ProcessMovement();
        if (!isPositionKnown) return;

        var hasSceneChanged = seenFrameCount != Drawing.FrameCount || seenHierarchy != Scene.HierarchyVersion;
        if (!mustTest && !hasSceneChanged) return;

        mustTest = false;
        seenFrameCount = Drawing.FrameCount;
        seenHierarchy = Scene.HierarchyVersion;
        Hover(HitTest.At(Pointer.Position));
    }

    /// <summary>Drags to the latest position, if the pointer has moved since the last call.</summary>
    static void ProcessMovement()
    {
        if (pointer.Position == Pointer.Position) return;

        pointer.Position = Pointer.Position;
        if (currentPress is { } press && press.Dragged.Alive()) Drag(press);
    }

    static void Drag(ActivePress press)
    {
        if (!pointer.Dragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < Pointer.DragThreshold) return;

            pointer.Dragging = true;
            if (press.Pressed != press.Dragged) ReleasePressed(press);
            Send<IBeginDrag>(press.Dragged, static (h, e) => h.OnBeginDrag(e));
        }
        Send<IDrag>(press.Dragged, static (h, e) => h.OnDrag(e));
    }

    /// <summary>
    /// Ends the press for the object that received it. For a button in a list, this already happens when the list is
    /// dragged.
    /// </summary>
    static void ReleasePressed(ActivePress press)
    {
        var pressed = press.Pressed;
        press.Pressed = null;
        Send<IPointerUp>(pressed, static (h, e) => h.OnPointerUp(e));
    }

    static void End(ActivePress press, bool isClick)
    {
        currentPress = null;
        if (pointer.Button is PointerButton.Left) Pointer.Release();

        ReleasePressed(press);
        if (isClick) Send<IPointerClick>(press.Clicked, static (h, e) => h.OnPointerClick(e));
        if (pointer.Dragging) Send<IEndDrag>(press.Dragged, static (h, e) => h.OnEndDrag(e));

        foreach (var observer in press.Observers)
        {
            if (observer.Alive()) Guard(observer, static (o, e) => o.OnPressEnded(e));
        }
        pointer.Dragging = false;
    }

    static void Hover(SceneObject? hit)
    {
        (under, before) = (before, under);
        under.Clear();
        for (var o = hit; o is not null; o = o.Parent) under.Add(o);

        // Both lists end at the root. What they have in common there was neither left nor entered.
        var common = 0;
        while (common < under.Count && common < before.Count && under[^(common + 1)] == before[^(common + 1)]) common++;

        for (var i = 0; i < before.Count - common; i++)
        {
            Send<IPointerExit>(before[i], static (h, e) => h.OnPointerExit(e));
        }
        for (var i = 0; i < under.Count - common; i++)
        {
            Send<IPointerEnter>(under[i], static (h, e) => h.OnPointerEnter(e));
        }
    }

    /// <summary>
    /// Returns the nearest object with an active component of type <typeparamref name="T"/>: the given object or one of
    /// its ancestors.
    /// </summary>
    static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var o = from; o is not null; o = o.Parent)
        {
            foreach (var component in o.ComponentSpan)
            {
                if (component is T && component.IsActiveAndEnabled) return o;
            }
        }
        return null;
    }

    /// <summary>
    /// Makes a call on the object's components of type <typeparamref name="T"/> that are active when it is their turn.
    /// </summary>
    static void Send<T>(SceneObject? to, Action<T, PointerEvent> call) where T : class
    {
        if (!to.Alive()) return;

        using var _ = Borrow.List<Component>(out var listening);
        foreach (var component in to.ComponentSpan)
        {
            if (component is T) listening.Add(component);
        }
        foreach (var component in listening)
        {
            if (component.IsActiveAndEnabled) Guard((T)(object)component, call);
        }
    }

    static void Guard<T>(T handler, Action<T, PointerEvent> call)
    {
        try { call(handler, pointer); }
        catch (Exception e) { Log.Exception(e); }
    }
}
