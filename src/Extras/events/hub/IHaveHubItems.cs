using hud;
using model.config;

namespace events.hub;

/// <summary>An event in the hub whose levels give its currency.</summary>
public interface IHaveHubItems : IHubEventController, IHudMTController
{
    int ItemCount { get; }

    /// <summary>Items that were won but have not visibly arrived yet.</summary>
    int WonItems { get; }

    /// <summary>The window that explains the event.</summary>
    Window HelpWindow { get; }
}
