using hud;
using model.config;

namespace events.hub;

/// <summary>An event of the hub whose levels bring what everything in it is paid with.</summary>
public interface IHaveHubItems : IHubEventController, IHudMTController
{
    int ItemCount { get; }

    /// <summary>Those of them that were won and have not arrived before the player's eyes.</summary>
    int WonItems { get; }

    /// <summary>The window that tells how the event works.</summary>
    Window HelpWindow { get; }
}
