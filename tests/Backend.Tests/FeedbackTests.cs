/*
 * Sends feedback to the server's web service as a browser would: a signed registration returns a
 * token, and the token permits letters. The HTTP client and the server share one test, so Post has
 * to keep the server running while it waits.
 */
using System.Text.Json.Nodes;

namespace Skirmish.Backend.Tests;

public sealed class FeedbackTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly HttpClient _browser = new();

    [Fact]
    public void Feedback_requires_a_valid_signature_and_is_stored_completely()
    {
        var pip = _host.LogIn("pip");
        var url = _host.Request(pip, new Msg.CSReqResourceVersionCheck()).ResourceVersionCheck.Cdn;
        var form = new Dictionary<string, string> { ["appid"] = "skirmish", ["playerid"] = "pip", ["timeStamp"] = "1" };
        Assert.Contains("403", Post("/Auth/register", Sign("a wrong key")));
        Assert.Contains("403", Post("/letters", new() { ["token"] = "made up", ["content"] = "Boo!" }));
        // The key of the player's own account makes the signature valid.
        var token = $"{JsonNode.Parse(Post("/Auth/register", Sign(pip.Account!.ServiceKey)))!["data"]!["token"]}";
        Assert.Equal("", Post("/home.db", new()));
        // None of the refused requests may have stored anything.
        Assert.Empty(_host.Server.Store.All<Letter>());

        // A second text in the same minute must not replace the first, and no player can fill the disk.
        foreach (var text in (string[])["More cheese!", "And fewer bells.", new('x', 4001)])
            Post("/letters", new() { ["token"] = token, ["content"] = text });
        // The third text, with 4001 characters, is too long and must be missing.
        Assert.Equal("More cheese!\n\nAnd fewer bells.", string.Join("\n\n", _host.Server.Store.All<Letter>().Select(letter => letter.Words)));

        // Signs the fields without "sign" and adds the result to a copy, so form stays unchanged
        // for the next call.
        Dictionary<string, string> Sign(string key) => new(form) { ["sign"] = ServiceForm.Sign(form.GetValueOrDefault, key) };

        string Post(string path, Dictionary<string, string> fields)
        {
            var reply = _browser.PostAsync(url + path, new FormUrlEncodedContent(fields));

            // The HTTP client runs in real time.
            for (; !reply.IsCompleted; Thread.Sleep(1))
                _host.Server.Update();
            // Does not block, because the loop has waited for the reply. Waiting here instead
            // would stop the server from answering.
            return reply.Result.Content.ReadAsStringAsync().Result;
        }
    }

    public void Dispose()
    {
        _browser.Dispose();
        _host.Dispose();
    }
}
