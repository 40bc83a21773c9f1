using model.config;

namespace views;

/// <summary>For the part of the game that opened a window and wants to hear what came of it. Windows tell it themselves.</summary>
public interface IWindowClosedCallbackReceiver
{
    void OnWindowClosed(Window window, bool wasWindowActionSuccessful);
}
