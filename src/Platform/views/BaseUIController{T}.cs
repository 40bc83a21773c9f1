using model.config;

namespace views;

/// <summary>A window or panel that is opened with an argument.</summary>
public abstract class BaseUIController<T> : BaseUIController
{
    public sealed override async Task Show(object? argument, IWindowClosedCallbackReceiver? receiver = null, Window window = Window.Empty)
    {
        var typed = argument is T own ? own : default;
        BeforeShow(typed);
        var showing = base.Show(argument, receiver, window);
        HandleArguments(typed);
        await showing;
    }

    /// <summary>Called before the animation is created, to prepare anything that it depends on.</summary>
    protected virtual void BeforeShow(T? argument) { }

    /// <summary>Called once when the animation has started. A missing or unsuitable argument is passed as the default value.</summary>
    protected abstract void HandleArguments(T? argument);
}
