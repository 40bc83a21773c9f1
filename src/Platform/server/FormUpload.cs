namespace server;

/// <summary>Sends parameters as a multipart form, which needs no escaping. That would make long states even longer.</summary>
public sealed class FormUpload
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10), ShortPatience = TimeSpan.FromMilliseconds(500);

    HttpClient Client => field ??= new HttpClient { MaxResponseContentBufferSize = ServerExchange.LongestAnswer };

    /// <summary>Throws if the server cannot be reached or refuses the request.</summary>
    /// <param name="waiting">Whether the player is waiting, which shortens the time limit.</param>
    public async Task<string> MultipartFormDataPost(string postUrl, OrderedDictionary<string, object?> postParameters, bool waiting, CancellationToken cancel)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        limit.CancelAfter((waiting ? ShortPatience : Patience) * ServerExchange.Slowness);
        using var form = GetMultipartFormData(postParameters, $"----------{Guid.NewGuid():N}");
        using var response = await Client.PostAsync(postUrl, form, limit.Token);
        response.EnsureSuccessStatusCode();
        return await response.Content.ReadAsStringAsync(limit.Token);
    }

    public static MultipartContent GetMultipartFormData(OrderedDictionary<string, object?> postParameters, string boundary)
    {
        var form = new MultipartContent("form-data", boundary);
        // The servers expect the boundary without quotes.
        form.Headers.Remove("Content-Type");
        form.Headers.TryAddWithoutValidation("Content-Type", $"multipart/form-data; boundary={boundary}");
        foreach (var (name, value) in postParameters) form.Add(CreatePart(name, value));
        return form;
    }

    static HttpContent CreatePart(string name, object? value)
    {
        var file = value as FileParameter;
        HttpContent part = file != null ? new ByteArrayContent(file.File) : new StringContent(RequestBody.Write(value));
        part.Headers.Clear();
        string place = $"form-data; name=\"{name}\"";
        part.Headers.TryAddWithoutValidation("Content-Disposition", file == null ? place : $"{place}; filename=\"{file.FileName ?? name}\";");
        if (file != null) part.Headers.TryAddWithoutValidation("Content-Type", file.ContentType ?? "application/octet-stream");
        return part;
    }

    /// <summary>A parameter that is a file.</summary>
    public sealed record FileParameter(byte[] File, string? FileName = null, string? ContentType = null);
}
