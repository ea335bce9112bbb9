using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Skirmish.Backend;

/// <summary>
/// Stores feedback that players write to the server's owner. It arrives as HTTP forms: the client first exchanges a signed player id
/// for a token, and then sends the text with that token.
/// </summary>
internal sealed class FeedbackInbox(GameServer server)
{
    private const string LetterPath = "/letters";

    // For each player and minute.
    private const int MaxTextLength = 4000;

    // Tokens may be dropped earlier. The client then requests a new one.
    private const int TokenLifetimeSeconds = 3600;
    private const int MaxTokens = 100;

    private readonly Dictionary<string, string> _playersByToken = [];

    /// <returns>The response body, or null for an unknown path.</returns>
    public byte[]? Handle(string path, NameValueCollection form) => path switch
    {
        ServiceForm.RegisterPath => Register(form),
        LetterPath => Save(form),
        _ => null,
    };

    private byte[] Register(NameValueCollection form)
    {
        if (server.Find(form["playerid"] ?? "") is not { } player
            || form["sign"] != ServiceForm.Sign(name => form[name], player.ServiceKey))
            return Reject();
        if (_playersByToken.Count >= MaxTokens)
            _playersByToken.Clear();
        var token = RandomNumberGenerator.GetHexString(32);
        _playersByToken[token] = player.Id;
        return Accept(new()
        {
            ["token"] = token, ["expired"] = TokenLifetimeSeconds, ["api_url"] = player.Peer.FileAddress + LetterPath, ["im_url"] = "",
        });
    }

    /// <summary>Stores the feedback. Several texts of the player within the same minute are stored together.</summary>
    private byte[] Save(NameValueCollection form)
    {
        if (!_playersByToken.TryGetValue(form["token"] ?? "", out var player) || form["content"] is not { Length: > 0 } text)
            return Reject();
        var letter = server.Store.Get<Letter>($"{server.Now / 60} {player}");
        var words = letter.Words == "" ? text : $"{letter.Words}\n\n{text}";
        if (words.Length > MaxTextLength)
            return Reject();
        (letter.From, letter.Words, letter.Time) = (player, words, server.Now);
        return Accept([]);
    }

    private static byte[] Accept(JsonObject data) => Write(ServiceForm.Success, data);

    private static byte[] Reject() => Write(403, null);

    private static byte[] Write(int code, JsonObject? data) =>
        JsonSerializer.SerializeToUtf8Bytes(new JsonObject { ["code"] = code, ["msg"] = "", ["data"] = data });
}
