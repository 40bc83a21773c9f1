using engine;
using model.config;
using model.events.server;
using server;

namespace services.segments;

/// <summary>The servers may give the player an individual configuration for an event, which is kept until the event is over.</summary>
partial class SegmentationController
{
    /// <summary>Called before the player joins the event.</summary>
    /// <returns>Whether the servers have answered.</returns>
    public async Task<bool> TryToLoadServerModel(ServerEventType eventType, ServerEventModelBase oldModel, string eventId)
    {
        if (await ServerController.RequestController.SegmentationRequestController.GetEventSegment(eventType, eventId) is not { Status: true } answer)
            return false;
        if (string.IsNullOrEmpty(answer.Config)) return true;
        Data.ModelByType[eventType] = answer.Config;
        Patch(oldModel);
        return true;
    }

    /// <summary>Returns an empty text if the event has its usual configuration.</summary>
    public string GetServerEventModelByType(ServerEventType type) => Data.GetServerEventModelByType(type);

    /// <summary>Applies the individual configurations of joined events again after a restart.</summary>
    public void UpdateServerEventsModel() => SystemModel.ServerEventsModel.Events.ForEach(Patch);

    public void RemoveServerModel(ServerEventType type) => Data.ModelByType.Remove(type);

    /// <summary>An invalid configuration changes nothing: the event uses its usual one.</summary>
    static void Patch(ServerEventModelBase model)
    {
        if (Data.GetServerEventModelByType(model.Type) is not { Length: > 0 } own) return;
        try
        {
            RecordJson.Fill(Activator.CreateInstance(model.GetType())!, own);
            RecordJson.Fill(model, own, ListFilling.Replace);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The player's own {model.Type} cannot be read");
        }
    }
}
