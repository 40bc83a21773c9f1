using MessagePack;
using model.config;

namespace model.user;

/// <summary>The player's linked accounts of other services.</summary>
public sealed class ServicesData : BaseModel
{
    /// <summary>The currently linked accounts, latest last.</summary>
    public OrderedDictionary<ServiceType, ServiceData> ServicesDictionary = [];

    /// <summary>All kinds of accounts that were ever linked.</summary>
    public List<ServiceType> ServicesHistory = [];

    /// <summary>Links an account. A service that is already linked keeps its account.</summary>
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

    /// <summary>Returns the account linked last, under which the server stores the state.</summary>
    public ServiceData? GetLastServiceData() => IsSynced() ? ServicesDictionary.GetAt(ServicesDictionary.Count - 1).Value : null;

    public bool ServiceConnected(ServiceType serviceType) => ServicesDictionary.ContainsKey(serviceType);

    public bool ServiceWasConnected(ServiceType serviceType) => ServicesHistory.Contains(serviceType);

    /// <summary>Whether the player has signed out of a service.</summary>
    public bool HasLeft(ServiceType serviceType) => ServiceWasConnected(serviceType) && !ServiceConnected(serviceType);

    public bool IsSynced() => ServicesDictionary.Count > 0;

    /// <summary>Whether all existing services are linked.</summary>
    public bool IsFullSynced() => Enum.GetValues<ServiceType>().All(type => type == ServiceType.None || ServiceConnected(type));

    public bool WasSynced() => ServicesHistory.Count > 0;

    public void AddServiceHistory(ServiceType serviceType) => ServicesHistory.AddIfNotContains(serviceType);
}

/// <summary>A linked account of another service.</summary>
[MessagePackObject]
public sealed class ServiceData : BaseModel
{
    [Key(0)] public ServiceType ServiceType;
    [Key(1)] public string? ServiceId;
}
