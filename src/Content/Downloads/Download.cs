using System.Net.Http;

namespace Skirmish.Content;

/// <summary>Downloads a file from the content delivery network (CDN).</summary>
internal sealed class Download(string url, string savePath)
{
    private const long MaxBytes = 64 << 20;

    private static readonly HttpClient Http = ServerCertificate.CreateHttpClient(Timeout.InfiniteTimeSpan);

    private Task? _task;

    public string Url => url;

    public string SavePath => savePath;

    public Action<NotiData>? Callback { get; set; }

    public bool IsDone => _task is { IsCompleted: true };

    /// <summary>Why the file was not saved; null if it was.</summary>
    public string? Error => _task?.Exception?.InnerException?.Message;

    /// <param name="timeout">The download fails if the server sends nothing for this time.</param>
    public void Start(TimeSpan timeout) => _task = Task.Run(() => FetchAndSave(timeout));

    private async Task FetchAndSave(TimeSpan timeout)
    {
        // The file names come from manifests, records and posts of other players, so they must not lead out of the game's folder.
        if (!Utility.IsBelow(Device.DataFolder, savePath))
            throw new IOException($"{savePath} lies outside the data folder.");

        try
        {
            Utility.SafeWriteAllBytes(savePath, await Fetch(timeout));
        }
        catch (OperationCanceledException)
        {
            throw new IOException($"The server sent nothing for {timeout.TotalSeconds} s.");
        }
    }

    private async Task<byte[]> Fetch(TimeSpan timeout)
    {
        using var cancellation = new CancellationTokenSource(timeout);
        using var response = await Http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        response.EnsureSuccessStatusCode();
        CheckSize(response.Content.Headers.ContentLength ?? 0);

        await using var body = await response.Content.ReadAsStreamAsync(cancellation.Token);
        var file = new MemoryStream();
        var chunk = new byte[81920];
        for (int count; (count = await body.ReadAsync(chunk, cancellation.Token)) > 0;)
        {
            CheckSize(file.Length + count);
            file.Write(chunk, 0, count);
            cancellation.CancelAfter(timeout);
        }
        return file.ToArray();
    }

    // Prevents a server from filling the memory.
    private static void CheckSize(long bytes)
    {
        if (bytes > MaxBytes)
            throw new IOException($"The file is larger than {MaxBytes >> 20} MB.");
    }
}
