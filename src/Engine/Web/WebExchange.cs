namespace Zorvane.Engine;

/// <summary>The outcome of a request.</summary>
sealed record WebResponse(WebResult Result, long Code, byte[] Bytes, string? Error = null);

/// <summary>Sends one request and reads the response, on any thread.</summary>
sealed class WebExchange(string method, string url, IReadOnlyDictionary<string, string> headers, byte[]? body)
{
    long received;
    long expected;
    double lastReceiveTime = Time.RealExact;
    volatile HttpRequestMessage? sent;

    public double StartTime { get; } = Time.RealExact;
    public double LastReceiveTime => Volatile.Read(ref lastReceiveTime);
    public long Received => Volatile.Read(ref received);

    /// <summary>Whether a simulated failure leaves the request unanswered. Known once the handler has been called.</summary>
    public bool IsUnanswered => sent is { } request && UnansweredRequests.Contain(request);

    public float Progress
    {
        get
        {
            var size = Volatile.Read(ref expected);
            return size > 0 ? Math.Min((float)Received / size, 1) : 0;
        }
    }

    /// <param name="maxSize">
    /// The maximum size of the response in bytes, so that no server can fill up the memory or the disk.
    /// </param>
    /// <param name="file">Receives the response as it arrives. If null, the response is kept in memory.</param>
    public async Task<WebResponse> Run(
        HttpMessageHandler transport, int maxSize, CancellationToken cancel, Stream? file = null)
    {
        long code = 0;
        try
        {
            using var request = CreateRequest();
            sent = request;
            using var invoker = new HttpMessageInvoker(transport, disposeHandler: false);
            using var answer = await invoker.SendAsync(request, cancel).ConfigureAwait(false);
            code = (long)answer.StatusCode;

            var memory = file is null ? new MemoryStream() : null;
            var isComplete = await TryRead(answer.Content, file ?? memory!, maxSize, cancel).ConfigureAwait(false);
            if (!isComplete)
            {
                memory = null;
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);   // free the large buffer soon
                return new(WebResult.DataError, code, [], $"The response is larger than {maxSize >> 20} MiB");
            }

            var bytes = memory?.ToArray() ?? [];
            if (code < 400) return new(WebResult.Success, code, bytes);

            var error = $"{code} {answer.ReasonPhrase}".TrimEnd();
            return new(WebResult.ProtocolError, code, bytes, error);
        }
        catch (Exception e)   // failures are reported through the result
        {
            var error = e.InnerException is { } inner ? $"{e.Message} {inner.Message}" : e.Message;
            return new(WebResult.ConnectionError, code, [], error);
        }
    }

    HttpRequestMessage CreateRequest()
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            throw new UriFormatException($"'{url}' is not an HTTP or HTTPS URL");
        }

        var request = new HttpRequestMessage(new(method), address);
        if (body is not null) request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
        {
            // Headers that describe the body belong to the content, and the request itself rejects them.
            var isAdded = request.Headers.TryAddWithoutValidation(name, value);
            if (!isAdded) request.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    /// <summary>Reads the response into <paramref name="target"/>. Returns false if it is too large.</summary>
    async Task<bool> TryRead(HttpContent content, Stream target, int maxSize, CancellationToken cancel)
    {
        Volatile.Write(ref expected, content.Headers.ContentLength ?? 0);
        if (expected > maxSize) return false;

        await using var stream = await content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
        var part = new byte[1 << 16];
        while (true)
        {
            var count = await stream.ReadAsync(part, cancel).ConfigureAwait(false);
            if (count == 0) return true;
            if (received + count > maxSize) return false;

            target.Write(part, 0, count);
            Volatile.Write(ref received, received + count);
            Volatile.Write(ref lastReceiveTime, Time.RealExact);
        }
    }
}
