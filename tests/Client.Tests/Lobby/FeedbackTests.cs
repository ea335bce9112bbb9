/*
 * Checks how a feedback request is signed and how the answer with the token is taken in. The
 * constructor starts the lobby and logs a player in, because both steps use the data of
 * SelfPlayerInfo, and Dispose undoes this in reverse order.
 */
namespace Skirmish.Client.Tests;

public sealed class FeedbackTests : SceneTest
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public FeedbackTests()
    {
        LobbyHost.Start();
        Self.Login(new() { Id = "pip", UsrName = "Pip & Co", ServiceAppId = "42", ServiceKey = "secret", ServerTime = 1000 });
    }

    [Fact]
    public void Who_asks_is_signed_with_a_key_that_is_not_sent()
    {
        var form = Feedback.Describe(7);
        // The hash covers the parameters in exactly this order, including the empty gameid. The
        // key goes into the hash only and must not appear among the form values.
        var signed = "appid=42&appkey=secret&channel=vrn&channelUserId=pip&gameid=&playerid=pip&serverid=0&timeStamp=7";
        Assert.Equal((Utility.GetMd5(signed), "Pip & Co"), (form["sign"], form["nick"]));
        Assert.DoesNotContain("secret", form.Values);
    }

    [Theory]
    [InlineData("""{"code": 200, "msg": "", "data": {"token": "T", "expired": 3600, "api_url": "https://a", "im_url": "https://i"}}""", "", "T")]
    [InlineData("""{"code": 403, "msg": "Closed on Sundays.", "data": null}""", "Closed on Sundays.", "")]
    [InlineData("""{"code": 200, "msg": "", "data": "T"}""", "", "")]
    public void A_token_is_kept_until_it_runs_out(string answer, string said, string token)
    {
        // The tuple is evaluated from left to right, so FBToken is read after Take has processed
        // the answer.
        Assert.Equal((said, token), (Feedback.Take(answer), Self.FBToken));
        Assert.Equal(token == "", Self.IsFBExpired);
    }

    public override void Dispose()
    {
        Self.Logout(clearAll: true);
        LobbyHost.Stop();
        base.Dispose();
    }
}
