using model.config;

namespace account;

/// <param name="FromPromo">Whether the invitation opened the window, and must be shown again afterwards.</param>
public sealed record ServicesWindowControllerParam(bool FromPromo);

/// <summary>An account was unlinked.</summary>
public sealed record ServicesDisconnectWindowParameter(ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);

/// <summary>An account could not be linked or unlinked.</summary>
public sealed record ServicesErrorWindowParameter(ServiceErrorType ErrorType, ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);

public enum ServiceErrorType { Connect = 0, Disconnect = 1 }

/// <summary>Parameters of the question before an account is unlinked.</summary>
public sealed class ConfirmSyncWindowModel
{
    public Action? OnOK { get; init; }
    public Action? OnCancel { get; init; }
    public ServiceType ServiceType { get; init; }
}

/// <param name="States">The states to choose from, as JSON.</param>
public sealed record StateConflictWindowParams(IReadOnlyList<string> States, ServiceType ServiceType);

/// <summary>The result of linking or unlinking an account.</summary>
public abstract record ServiceResultWindowParams(ServiceType ServiceType);

/// <summary>An account was linked.</summary>
public sealed record FacebookSuccessWindowParameter(ServiceType ServiceType) : ServiceResultWindowParams(ServiceType);
