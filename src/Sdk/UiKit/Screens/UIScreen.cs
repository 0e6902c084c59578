namespace Corvantis.UI;

/// <summary>For screens that are opened without parameters.</summary>
public sealed record EmptyIntent;

/// <summary>A screen that is opened with parameters and may load something first.</summary>
public abstract class UIScreen<TIntent> : UIScreenWithoutIntent
{
    public TIntent? Intent { get; protected set; }

    public virtual Task LoadScreenAsync() => Task.CompletedTask;
    /// <summary>The intent is there; the open animation has begun.</summary>
    public virtual void OnScreenLoading() { }
    public virtual void OnScreenLoadFailed() { }
    public virtual void OnScreenLoaded() { }

    /// <summary>Another template for this intent. Asked on the template itself, before there is a screen.</summary>
    public virtual SceneObject? ScreenTemplateOverride(TIntent? intent) => null;

    public void SetIntent(TIntent? intent) => TaskExtensions.RunTask(async () =>
    {
        Intent = intent;
        OnScreenLoading();
        try { await LoadScreenAsync(); }
        catch (OperationCanceledException) { return; }
        catch (Exception e)
        {
            Log.Exception(e);
            if (this.Alive()) OnScreenLoadFailed();
            return;
        }
        if (this.Alive()) OnScreenLoaded();
    });

    internal sealed override SceneObject? OverrideWithoutIntent() => ScreenTemplateOverride(default);
    internal sealed override void LoadWithoutIntent() => SetIntent(default);
}
