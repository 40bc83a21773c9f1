using MessagePack;
using model.config;

namespace model.user;

/// <summary>The accounts of other services that the player has linked.</summary>
public sealed class ServicesData : BaseModel
{
    /// <summary>The accounts linked now, the latest last.</summary>
    public OrderedDictionary<ServiceType, ServiceData> ServicesDictionary = [];

    /// <summary>Every kind ever linked.</summary>
    public List<ServiceType> ServicesHistory = [];

    /// <summary>A linked service keeps its account until it is unlinked.</summary>
    public void AddServiceData(ServiceType serviceType, string id)
    {
        AddServiceHistory(serviceType);
        if (!ServicesDictionary.TryAdd(serviceType, new ServiceData { ServiceType = serviceType, ServiceId = id }))
            ModelLog.Warning("Service already exist");
    }

    public void RemoveServiceData(ServiceType serviceType)
    {
        if (!ServicesDictionary.Remove(serviceType)) ModelLog.Warning("Service not exist");
    }

    public ServiceData? GetServiceData(ServiceType serviceType) => ServicesDictionary.GetValueOrDefault(serviceType);

    /// <summary>The account linked last, under which the state is kept on the server.</summary>
    public ServiceData? GetLastServiceData() => IsSynced() ? ServicesDictionary.GetAt(ServicesDictionary.Count - 1).Value : null;

    public bool ServiceConnected(ServiceType serviceType) => ServicesDictionary.ContainsKey(serviceType);

    public bool ServiceWasConnected(ServiceType serviceType) => ServicesHistory.Contains(serviceType);

    public bool IsSynced() => ServicesDictionary.Count > 0;

    /// <summary>Every service there is is linked.</summary>
    public bool IsFullSynced() => Enum.GetValues<ServiceType>().All(type => type == ServiceType.None || ServiceConnected(type));

    public bool WasSynced() => ServicesHistory.Count > 0;

    public void AddServiceHistory(ServiceType serviceType)
    {
        ServicesHistory.AddIfNotContains(serviceType);
    }
}

/// <summary>An account elsewhere that the player has linked to the game.</summary>
[MessagePackObject]
public sealed class ServiceData : BaseModel
{
    [Key(0)] public ServiceType ServiceType;
    [Key(1)] public string? ServiceId;
}
