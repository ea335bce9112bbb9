namespace Skirmish.Backend.Tests;

public sealed class AuthenticationTests : IDisposable
{
    private readonly TestHost _host = new();

    [Fact]
    public void A_key_or_publisher_id_cannot_be_linked_to_a_second_account()
    {
        const string key = "ABCDE-FGHJK-LMNPQ-RSTUV", publisherId = "the-id-at-the-publisher";
        var (ada, ben) = (_host.LogIn("ada"), _host.LogIn("ben"));
        Assert.Equal(Msg.RESULT.Success, Link(ada, Msg.CHANELTYPE.VrnJp, "key", key));
        Assert.Equal(Msg.RESULT.Success, Link(ada, Msg.CHANELTYPE.Pelca, "TavoId", publisherId));
        Assert.Equal(Msg.RESULT.Success, Link(ada, Msg.CHANELTYPE.Pelca, "TavoId", publisherId));
        Assert.NotEqual(Msg.RESULT.Success, Link(ben, Msg.CHANELTYPE.Pelca, "TavoId", publisherId));
        Assert.NotEqual(Msg.RESULT.Success, Link(ben, Msg.CHANELTYPE.Pelca, "TavoId", key));
    }

    public void Dispose() => _host.Dispose();

    private Msg.RESULT Link(HeadlessPlayer player, Msg.CHANELTYPE channel, string name, string value) =>
        _host.Request(player, new Msg.CSReqBindAccount { ChannelType = channel, AuthSDKCode = { [name] = value } }).ErrCode;
}
