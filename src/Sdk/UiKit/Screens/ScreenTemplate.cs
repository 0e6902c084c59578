namespace Corvantis.UI;

static class ScreenTemplate
{
    /// <summary>Returns the template that the screen chooses for its intent, or the default template.</summary>
    public static SceneObject Choose<TScreen>(SceneObject? template, object? intent)
        where TScreen : UIScreenWithoutIntent
    {
        var screen = template?.Get<TScreen>()
            ?? throw new InvalidOperationException($"There is no template for {typeof(TScreen).Name}");

        var chosen = screen.TemplateFor(intent) ?? template;
        if (chosen.Get<TScreen>() is null)
        {
            throw new InvalidOperationException($"The template '{chosen.Name}' contains no {typeof(TScreen).Name}");
        }
        return chosen;
    }
}
