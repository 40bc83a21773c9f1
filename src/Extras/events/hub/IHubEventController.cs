using model.config;
using model.events.hub;

namespace events.hub;

/// <summary>An event with a card in the hub, and its own scene.</summary>
public interface IHubEventController
{
    /// <summary>Returns the content of its card.</summary>
    HubData GetHubData();

    HubStatus Status { get; }
    Scene Place { get; }

    /// <summary>Energy for a level of the event.</summary>
    int EnergyCost { get; }

    /// <summary>Reports an action in the event's scene.</summary>
    void ReportPlace(string action);
}
