using hud;
using model.config;

namespace minigames;

/// <summary>A small game that takes the place of the next level for a while.</summary>
public interface IMiniGameController : IDisposable
{
    void Init();

    /// <summary>What stands in the place of the play button.</summary>
    ShowButton GetPlayButton();

    /// <summary>Opens when the player wants to play.</summary>
    Window GetStartWindow();

    /// <summary>It may be started now.</summary>
    bool Available();
}
