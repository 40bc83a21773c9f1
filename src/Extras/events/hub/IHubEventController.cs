using model.config;
using model.events.hub;

namespace events.hub;

/// <summary>An event with a card in the hub, and a place of its own.</summary>
public interface IHubEventController
{
    /// <summary>What its card shows now.</summary>
    HubData GetHubData();

    HubStatus Status { get; }
    Scene Place { get; }

    /// <summary>Energy that a level of the event costs.</summary>
    int EnergyCost { get; }

    /// <summary>What the player does in the place of the event.</summary>
    void ReportPlace(string action);
}
