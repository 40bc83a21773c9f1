using System.Net.Sockets;

namespace engine;

public static class NetworkFailure
{
    /// <summary>Whether a request failed because nothing answered. A server that stops just as it is reached causes a socket error.</summary>
    public static bool IsUnanswered(this Exception failure) => failure is HttpRequestException or OperationCanceledException or SocketException;
}
