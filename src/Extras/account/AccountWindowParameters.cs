using model.config;

namespace account;

/// <param name="FromPromo">The invitation led here, and comes back.</param>
public sealed record ServicesWindowControllerParam(bool FromPromo);

/// <summary>The account was unlinked.</summary>
public sealed record ServicesDisconnectWindowParameter(ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);

/// <summary>It could not be linked or unlinked.</summary>
public sealed record ServicesErrorWindowParameter(ServiceErrorType ErrorType, ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);

public enum ServiceErrorType { Connect = 0, Disconnect = 1 }

/// <summary>Asks before an account is unlinked.</summary>
public sealed class ConfirmSyncWindowModel
{
    public Action? OnOK { get; init; }
    public Action? OnCancel { get; init; }
    public ServiceType ServiceType { get; init; }
}

/// <param name="States">Those to choose from, as JSON.</param>
public sealed record StateConflictWindowParams(IReadOnlyList<string> States, ServiceType ServiceType);

/// <summary>Something became of an account.</summary>
public abstract record ServiceResultWindowParams(ServiceType ServiceType);

/// <summary>An account has been linked.</summary>
public sealed record FacebookSuccessWindowParameter(ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);
