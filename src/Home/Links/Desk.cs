using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Home;

/// <summary>
/// Takes letters to whoever keeps the house, by forms as the makers of other games do. A player shows first who he is, and gets a
/// token for them.
/// </summary>
internal sealed class Desk(HomeServer home)
{
    private const string LetterPath = "/letters";
    private const int LongestLetter = 2000;

    // Seconds. It may be thrown away earlier: the game asks for another one.
    private const int Validity = 3600;
    private const int MostTokens = 100;

    private readonly Dictionary<string, string> _players = [];

    /// <returns>The answer to a form; null where nobody takes any.</returns>
    public byte[]? Take(string path, NameValueCollection form) => path switch
    {
        ServiceForm.RegisterPath => Register(form),
        LetterPath => Keep(form),
        _ => null,
    };

    private byte[] Register(NameValueCollection form)
    {
        if (home.Find(form["playerid"] ?? "") is not { } player || form["sign"] != ServiceForm.Sign(name => form[name], player.ServiceKey))
            return Refuse();
        if (_players.Count >= MostTokens)
            _players.Clear();
        var token = RandomNumberGenerator.GetHexString(32);
        _players[token] = player.Id;
        return Accept(new()
        {
            ["token"] = token, ["expired"] = Validity, ["api_url"] = player.Peer.FileAddress + LetterPath, ["im_url"] = "",
        });
    }

    /// <summary>One a minute.</summary>
    private byte[] Keep(NameValueCollection form)
    {
        if (!_players.TryGetValue(form["token"] ?? "", out var player) || form["content"] is not { Length: > 0 and <= LongestLetter } words)
            return Refuse();
        var letter = home.Store.Get<Letter>($"{home.Now / 60} {player}");
        (letter.From, letter.Words, letter.Time) = (player, words, home.Now);
        return Accept([]);
    }

    private static byte[] Accept(JsonObject data) => Write(ServiceForm.Success, data);

    private static byte[] Refuse() => Write(403, null);

    private static byte[] Write(int code, JsonObject? data) =>
        JsonSerializer.SerializeToUtf8Bytes(new JsonObject { ["code"] = code, ["msg"] = "", ["data"] = data });
}
