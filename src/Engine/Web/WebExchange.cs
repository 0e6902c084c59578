namespace Zorvane.Engine;

/// <summary>What came of a request.</summary>
sealed record WebAnswer(WebResult Result, long Code, byte[] Bytes, string? Error = null);

/// <summary>Sends one request and reads its answer, on any thread.</summary>
sealed class WebExchange(string method, string url, IReadOnlyDictionary<string, string> headers, byte[]? body, Action showProgress)
{
    public const int LargestAnswer = 256 << 20;

    long received, expected;
    double lastByte = Time.RealExact;
    int isShowing;

    public double Started { get; } = Time.RealExact;
    public double LastByte => Volatile.Read(ref lastByte);
    public long Received => Volatile.Read(ref received);
    public float Progress => Volatile.Read(ref expected) is > 0 and var all ? Math.Min((float)Received / all, 1) : 0;

    public async Task<WebAnswer> Run(HttpMessageHandler by, CancellationToken cancel)
    {
        long code = 0;
        try
        {
            using var request = CreateRequest();
            using var invoker = new HttpMessageInvoker(by, disposeHandler: false);
            using var answer = await invoker.SendAsync(request, cancel).ConfigureAwait(false);
            code = (long)answer.StatusCode;
            var bytes = await Read(answer.Content, cancel).ConfigureAwait(false);
            if (bytes is null) return new(WebResult.DataError, code, [], $"The answer is larger than {LargestAnswer >> 20} MiB");
            return code < 400
                ? new(WebResult.Success, code, bytes)
                : new(WebResult.ProtocolError, code, bytes, $"{code} {answer.ReasonPhrase}".TrimEnd());
        }
        catch (Exception e)   // whatever fails here, the caller learns it from the result
        {
            return new(WebResult.ConnectionError, code, [], e.InnerException is { } inner ? $"{e.Message} {inner.Message}" : e.Message);
        }
    }

    HttpRequestMessage CreateRequest()
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw new UriFormatException($"'{url}' is no web address");
        var request = new HttpRequestMessage(new(method), address);
        if (body is not null) request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
        return request;
    }

    /// <summary>All bytes of the answer, or null when they are too many.</summary>
    async Task<byte[]?> Read(HttpContent content, CancellationToken cancel)
    {
        Volatile.Write(ref expected, content.Headers.ContentLength ?? 0);
        if (expected > LargestAnswer) return null;
        await using var stream = await content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
        using var all = new MemoryStream();
        var part = new byte[1 << 16];
        while (await stream.ReadAsync(part, cancel).ConfigureAwait(false) is > 0 and var count)
        {
            if (all.Length + count > LargestAnswer) return null;
            all.Write(part, 0, count);
            Volatile.Write(ref received, all.Length);
            Volatile.Write(ref lastByte, Time.RealExact);
            if (Interlocked.Exchange(ref isShowing, 1) == 0) MainThread.Post(Show);
        }
        return all.ToArray();
    }

    void Show()
    {
        Volatile.Write(ref isShowing, 0);
        showProgress();
    }
}
