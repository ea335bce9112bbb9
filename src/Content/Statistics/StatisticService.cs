using System.Text;
using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>A service that collects statistics about the use of the game.</summary>
public interface IStatisticService
{
    /// <summary>Requests the configuration. Returns null if the service cannot be reached.</summary>
    Task<JsonNode?> Configure();

    /// <summary>Returns false if the service has not accepted the batch.</summary>
    Task<bool> Send(string batch);
}

/// <summary>A service on the network that shares an encryption key with the game.</summary>
public sealed class StatisticService(Uri address, byte[] key, byte[] vector) : IStatisticService
{
    private const int KeyLength = 32;
    private const int VectorLength = 16;

    private static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(100) };

    /// <summary>
    /// Parses the player's setting: "https://address/ key vector", the last two in hexadecimal. Returns null if it is invalid.
    /// </summary>
    public static StatisticService? Parse(string line) =>
        line.Split(' ') is [var address, { Length: 2 * KeyLength } key, { Length: 2 * VectorLength } vector]
        && Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback)
        && (key + vector).All(char.IsAsciiHexDigit)
            ? new(uri, Convert.FromHexString(key), Convert.FromHexString(vector)) : null;

    public async Task<JsonNode?> Configure()
    {
        try
        {
            return JsonNode.Parse(await Http.GetStringAsync(new Uri(address, "getServerConfig.do")).ConfigureAwait(false));
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or System.Text.Json.JsonException)
        {
            return null;
        }
    }

    /// <summary>Any reply that is not empty means success.</summary>
    public async Task<bool> Send(string batch)
    {
        try
        {
            var data = Encrypt(batch).Replace("+", "%2B", StringComparison.Ordinal);
            using var body = new StringContent($"data={data}", Encoding.UTF8, "application/x-www-form-urlencoded");
            using var reply = await Http.PostAsync(new Uri(address, "encryptAdd.do"), body).ConfigureAwait(false);
            return reply.IsSuccessStatusCode && await reply.Content.ReadAsStringAsync().ConfigureAwait(false) != "";
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }

    private string Encrypt(string batch)
    {
        using var aes = System.Security.Cryptography.Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(batch + "\n"), vector));
    }
}
