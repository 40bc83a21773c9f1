/*
 * Measures one request and passes its outcome to the statistics. Begin must come first, because it
 * stores the start time and address that the private Send reads when End or Fail reports.
 */
using System.Diagnostics;
using analytics;

namespace server;

/// <summary>Reports the results of requests to the statistics.</summary>
sealed class RequestLog(RequestStataObject request, Stopwatch stopwatch)
{
    public void Begin(string address, string body) =>
        (request.StartSendTime, request.URI, request.Body) = ((float)stopwatch.Elapsed.TotalMilliseconds, address, body);

    public void End(HttpResponseMessage response)
    {
        // Stored before Send, which reads it from the request. If reading the answer fails
        // afterwards, Fail still reports this status; without an answer it reports whatever the
        // object held, 0 for a new one.
        request.StatusCode = (int)response.StatusCode;
        Send(response.IsSuccessStatusCode ? RequestEventType.Event : RequestEventType.Error, "", "");
    }

    public void Fail(Exception failure) => Send(RequestEventType.Error, failure.Message, failure.StackTrace ?? "");

    /// <summary>
    /// The duration is the clock's reading minus the stored start, cut to whole milliseconds: a
    /// start at 1500 and an end at 1742.6 give 242.
    /// </summary>
    void Send(RequestEventType type, string message, string details) => StatisticController.SendLogEvent(
        1, (int)type, request.StatusCode, (int)request.RequestType, (int)request.ModuleType, request.Version,
        (int)(stopwatch.Elapsed.TotalMilliseconds - request.StartSendTime), 1, request.TimeoutTime,
        "POST", message, details, request.URI, request.URL, request.Body);
}
