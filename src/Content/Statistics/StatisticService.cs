using System.Text;
using System.Text.Json.Nodes;

namespace Skirmish.Content;

/// <summary>The service that wants to know how the game is used.</summary>
public interface IStatisticService
{
    /// <summary>How it would like to be told; null when it cannot be reached.</summary>
    Task<JsonNode?> Configure();

    /// <summary>False when it has not taken it.</summary>
    Task<bool> Send(string batch);
}

/// <summary>One at an address of the network, with which the game shares a key.</summary>
public sealed class StatisticService(Uri address, byte[] key, byte[] vector) : IStatisticService
{
    private const int KeyLength = 32;
    private const int VectorLength = 16;

    private static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(100) };

    /// <summary>As the player has named it: "https://address/ key vector", both in hexadecimal. Null when he has not.</summary>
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

    /// <summary>Any answer with a word in it counts.</summary>
    public async Task<bool> Send(string batch)
    {
        try
        {
            var data = Encipher(batch).Replace("+", "%2B", StringComparison.Ordinal);
            using var body = new StringContent($"data={data}", Encoding.UTF8, "application/x-www-form-urlencoded");
            using var reply = await Http.PostAsync(new Uri(address, "encryptAdd.do"), body).ConfigureAwait(false);
            return reply.IsSuccessStatusCode && await reply.Content.ReadAsStringAsync().ConfigureAwait(false) != "";
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }

    private string Encipher(string batch)
    {
        using var aes = System.Security.Cryptography.Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(batch + "\n"), vector));
    }
}
