using System.Numerics;

namespace Zorvane.Engine;

/// <summary>
/// Translates pointer input into calls to handlers on scene objects, such as <see cref="IPointerDown"/>.
/// </summary>
static class PointerRouter
{
    /// <summary>
    /// The event that all handlers receive. Its position differs from <see cref="Pointer.Position"/> until the latest
    /// movement is processed.
    /// </summary>
    static PointerEvent sentEvent = new();

    /// <summary>
    /// Whether the pointer can be over objects. False after it has left the window, or after a touch has ended.
    /// </summary>
    static bool isPresent;

    /// <summary>The objects that the pointer is over, from the innermost to the root.</summary>
    static List<SceneObject> under = [];
    /// <summary>The objects that the pointer was over before the last change. Used only while processing it.</summary>
    static List<SceneObject> previouslyUnder = [];
    /// <summary>Whether to update <see cref="under"/> even if the scene has not changed.</summary>
    static bool mustUpdate;

    // The state of the scene at the last update of these objects.
    static long lastFrameCount;
    static int lastHierarchyVersion;

    /// <summary>The current press, or null if no button is held.</summary>
    static ActivePress? currentPress;
    /// <summary>Where and when the last press began, to detect double presses. The time is in seconds.</summary>
    static (ISurface? Surface, Vector2 Position, double Time) lastPress;

    static PointerRouter() => Statics.OnReset(static () =>
    {
        sentEvent = new();
        isPresent = false;
        under.Clear();
        mustUpdate = false;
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
        isPresent = true;
        if (position == Pointer.Position) return;

        Pointer.Position = position;
        mustUpdate = true;
    }

    /// <summary>
    /// Treats the pointer as being over nothing until it moves or presses again. Has no effect during a press, which
    /// continues outside the window.
    /// </summary>
    public static void Leave()
    {
        if (currentPress is not null) return;

        isPresent = false;
        mustUpdate = true;
        Hover(null);
    }

    /// <summary>Starts a press, unless another one is in progress.</summary>
    public static void Press(PointerButton button, bool isTouch)
    {
        if (currentPress is not null) return;

        ProcessMovement();
        isPresent = true;
        if (button is PointerButton.Left) Pointer.Press(isTouch);

        var hit = HitTest.At(Pointer.Position);
        Hover(hit);
        if (IsStrayDoublePress(hit)) hit = null;   // no object receives the press
        else lastPress = (hit?.GetInParents<ISurface>(), Pointer.Position, Time.RealExact);

        sentEvent.Id = (int)button;
        sentEvent.Button = button;
        sentEvent.PressPosition = sentEvent.Position;

        var press = new ActivePress(hit);
        currentPress = press;
        var control = hit?.GetInParents<Selectable>();
        if (control != Focus.Current) Focus.Set(null);

        foreach (var observer in press.Observers) Guard(observer, static (o, e) => o.OnPressBegan(e));
        Send<IPointerDown>(press.Pressed, static (h, e) => h.OnPointerDown(e));
    }

    /// <summary>
    /// Returns whether this is the second press of a double press, but the first one has closed or covered the surface
    /// that it hit. The player did not mean to press what is there now.
    /// </summary>
    static bool IsStrayDoublePress(SceneObject? hit)
    {
        var hasSurfaceChanged = lastPress.Surface is not null && lastPress.Surface != hit?.GetInParents<ISurface>();
        var isDoublePress = Time.RealExact - lastPress.Time < Pointer.DoublePressSeconds
            && Vector2.Distance(Pointer.Position, lastPress.Position) < Pointer.DragThreshold;
        return isDoublePress && hasSurfaceChanged;
    }

    /// <summary>Ends the press of this button, which may result in a click.</summary>
    public static void Release(PointerButton button)
    {
        if (currentPress is not { } press || button != sentEvent.Button) return;

        ProcessMovement();
        var hit = HitTest.At(Pointer.Position);
        Hover(hit);

        var clicked = press.Clicked;
        var isClick = clicked is not null && !sentEvent.Dragging && FindHandler<IPointerClick>(hit) == clicked;
        End(press, isClick);
        if (Pointer.IsTouch) Leave();   // a lifted finger is over nothing
    }

    /// <inheritdoc cref="Pointer.RestartPress"/>
    public static void RestartPress()
    {
        if (currentPress is null) return;

        var start = sentEvent.PressPosition;
        var current = Pointer.Position;
        Cancel();
        lastPress = default;   // the restarted press is not the second one of a double press

        Move(start);
        Press(sentEvent.Button, Pointer.IsTouch);
        Move(current);
    }

    /// <summary>Cancels the current press, for example because the window has lost the focus.</summary>
    public static void Cancel()
    {
        if (currentPress is not { } press) return;

        // The control must not treat the end of the press as a release by the player.
        Send<Selectable>(press.Pressed, static (control, _) => control.Clear());
        End(press, isClick: false);
    }

    public static void Wheel(Vector2 delta)
    {
        ProcessMovement();
        sentEvent.Wheel = delta;
        var hit = HitTest.At(Pointer.Position);
        Send<IWheel>(FindHandler<IWheel>(hit), static (h, e) => h.OnWheel(e));
        sentEvent.Wheel = default;
    }

    /// <summary>
    /// Processes the latest movement, and updates which objects are under the pointer if that may have changed.
    /// </summary>
    public static void EndDispatch()
    {
        ProcessMovement();
        if (!isPresent) return;

        var hasSceneChanged = lastFrameCount != Drawing.FrameCount || lastHierarchyVersion != Scene.HierarchyVersion;
        if (!mustUpdate && !hasSceneChanged) return;

        mustUpdate = false;
        lastFrameCount = Drawing.FrameCount;
        lastHierarchyVersion = Scene.HierarchyVersion;
        Hover(HitTest.At(Pointer.Position));
    }

    /// <summary>Drags to the latest position, if the pointer has moved since the last call.</summary>
    static void ProcessMovement()
    {
        if (sentEvent.Position == Pointer.Position) return;

        sentEvent.Position = Pointer.Position;
        if (currentPress is { } press && press.Dragged.Alive()) Drag(press);
    }

    static void Drag(ActivePress press)
    {
        if (!sentEvent.Dragging)
        {
            if (Vector2.Distance(sentEvent.Position, sentEvent.PressPosition) < Pointer.DragThreshold) return;

            sentEvent.Dragging = true;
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
        if (sentEvent.Button is PointerButton.Left) Pointer.Release();

        ReleasePressed(press);
        if (isClick) Send<IPointerClick>(press.Clicked, static (h, e) => h.OnPointerClick(e));
        if (sentEvent.Dragging) Send<IEndDrag>(press.Dragged, static (h, e) => h.OnEndDrag(e));

        foreach (var observer in press.Observers)
        {
            if (observer.Alive()) Guard(observer, static (o, e) => o.OnPressEnded(e));
        }
        sentEvent.Dragging = false;
    }

    /// <summary>Updates the objects under the pointer, and notifies those that it has left or entered.</summary>
    /// <param name="hit">The innermost object under the pointer, or null if there is none.</param>
    static void Hover(SceneObject? hit)
    {
        (under, previouslyUnder) = (previouslyUnder, under);
        under.Clear();
        for (var o = hit; o is not null; o = o.Parent) under.Add(o);

        // Both lists end at the root. The objects that they have in common there were neither left nor entered.
        var left = previouslyUnder.Count;
        var entered = under.Count;
        while (left > 0 && entered > 0 && previouslyUnder[left - 1] == under[entered - 1])
        {
            left--;
            entered--;
        }

        for (var i = 0; i < left; i++) Send<IPointerExit>(previouslyUnder[i], static (h, e) => h.OnPointerExit(e));
        for (var i = 0; i < entered; i++) Send<IPointerEnter>(under[i], static (h, e) => h.OnPointerEnter(e));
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

    /// <summary>Calls a handler. If it throws, the exception is logged.</summary>
    static void Guard<T>(T handler, Action<T, PointerEvent> call)
    {
        try { call(handler, sentEvent); }
        catch (Exception e) { Log.Exception(e); }
    }
}
