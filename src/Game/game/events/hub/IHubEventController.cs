using model.config;
using model.events.hub;

namespace game.events.hub;

/// <summary>An event with a card in the hub, and a place of its own.</summary>
public interface IHubEventController
{
    /// <summary>What its card shows now.</summary>
    HubData GetHubData();

    Scene Place { get; }

    /// <summary>Energy that a level of the event costs.</summary>
    int EnergyCost { get; }
}
