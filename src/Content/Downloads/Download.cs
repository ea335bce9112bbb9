using System.Net.Http;

namespace Skirmish.Content;

/// <summary>One file on its way from the content network to the disk.</summary>
internal sealed class Download(string url, string savePath)
{
    private const long MostBytes = 64 << 20;

    private static readonly HttpClient Http = ServerCertificate.CreateHttpClient(Timeout.InfiniteTimeSpan);

    private Task? _task;

    public string Url => url;

    public string SavePath => savePath;

    public Action<NotiData>? Callback { get; set; }

    public bool IsDone => _task is { IsCompleted: true };

    /// <summary>Why the file was not saved; null when it was.</summary>
    public string? Error => _task?.Exception?.InnerException?.Message;

    /// <param name="patience">A server that sends nothing for so long has failed.</param>
    public void Start(TimeSpan patience) => _task = Task.Run(() => FetchAndSave(patience));

    private async Task FetchAndSave(TimeSpan patience)
    {
        // Manifests, records and other players' posts name the files: none may leave the folder of the game.
        if (!Utility.IsBelow(Device.DataFolder, savePath))
            throw new IOException($"{savePath} lies outside the data folder.");

        try
        {
            Utility.SafeWriteAllBytes(savePath, await Fetch(patience));
        }
        catch (OperationCanceledException)
        {
            throw new IOException($"The server sent nothing for {patience.TotalSeconds} s.");
        }
    }

    private async Task<byte[]> Fetch(TimeSpan patience)
    {
        using var silence = new CancellationTokenSource(patience);
        using var response = await Http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        response.EnsureSuccessStatusCode();
        CheckSize(response.Content.Headers.ContentLength ?? 0);

        await using var body = await response.Content.ReadAsStreamAsync(silence.Token);
        var file = new MemoryStream();
        var chunk = new byte[81920];
        for (int count; (count = await body.ReadAsync(chunk, silence.Token)) > 0;)
        {
            CheckSize(file.Length + count);
            file.Write(chunk, 0, count);
            silence.CancelAfter(patience);
        }
        return file.ToArray();
    }

    // A server that never stops sending would fill the memory.
    private static void CheckSize(long bytes)
    {
        if (bytes > MostBytes)
            throw new IOException($"The file is larger than {MostBytes >> 20} MB.");
    }
}
