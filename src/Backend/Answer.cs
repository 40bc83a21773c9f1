using Microsoft.AspNetCore.Http;
using model.config;

namespace backend;

/// <summary>The forms in which the servers answer.</summary>
static class Answer
{
    public static IResult Record(object record) => Results.Text(RecordJson.Write(record), "application/json");

    /// <summary>In the envelope that most answers come in.</summary>
    public static IResult Data(object? data, int status = 0) => Record(new Envelope(status, data));

    sealed record Envelope(int status, object? data);
}
