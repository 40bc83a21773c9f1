using System.Net.Sockets;

namespace engine;

public static class NetworkFailure
{
    /// <summary>Whether a request has failed because nobody answered. A server that ends just as it is reached shows as a failure of the socket.</summary>
    public static bool IsUnanswered(this Exception failure) => failure is HttpRequestException or OperationCanceledException or SocketException;
}
