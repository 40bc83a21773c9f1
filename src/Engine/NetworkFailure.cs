using System.Net.Sockets;

namespace engine;

public static class NetworkFailure
{
    /// <summary>A request was not answered. When a server goes the moment it is reached, the socket tells so itself.</summary>
    public static bool IsUnanswered(this Exception failure) => failure is HttpRequestException or OperationCanceledException or SocketException;
}
