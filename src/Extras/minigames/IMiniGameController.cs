using hud;
using model.config;

namespace minigames;

/// <summary>A mini-game that temporarily replaces the next level.</summary>
public interface IMiniGameController : IDisposable
{
    void Init();

    /// <summary>Returns the button that replaces the play button.</summary>
    ShowButton GetPlayButton();

    /// <summary>Returns the window that opens when the player wants to play.</summary>
    Window GetStartWindow();

    /// <summary>Returns whether it can be started now.</summary>
    bool Available();
}
