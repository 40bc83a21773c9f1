using model.config;

namespace views;

/// <summary>Receives the result of a window. The windows call it themselves.</summary>
public interface IWindowClosedCallbackReceiver
{
    void OnWindowClosed(Window window, bool wasWindowActionSuccessful);
}
