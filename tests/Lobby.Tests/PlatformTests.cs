namespace Skirmish.Lobby.Tests;

/// <summary>The connection to the platform on which the game is published. The test takes the place of the platform.</summary>
public sealed class PlatformTests : LobbyTest, IHostActivity, IPublisherSdk
{
    private readonly List<(eSDKLoginResult Result, string Param)> _logins = [];
    private int[] _channels = [19, 20, 22];
    private string _lastCall = "";
    private string _summary = "";
    private Exception? _publisherError;

    public PlatformTests()
    {
        (LobbyHost.Activity, LobbyHost.PublisherSdk) = (this, this);
        Platform.LoginCallBack.Add(_logins.Add);
    }

    private static AccountPayBridge Platform => AccountPayBridge.Instance;

    [Fact]
    public void Positions_outside_the_list_of_channels_return_its_first_or_last_entry()
    {
        Assert.Equal([19, 20, 22, 22], new[] { -1, 1, 2, 5 }.Select(Platform.GetChannelType));
        AccountPayBridge.DestroyInstance();
        _channels = [];
        Assert.Equal(0, Platform.GetChannelType(3));
    }

    [Fact]
    public void Players_can_choose_from_the_channels_that_the_platform_offers_now()
    {
        Assert.Equal([19, 20, 22], Platform.LoginWays);
        _channels = [0, 22, 13];
        Platform.OnLoginChannelUpdate();
        Assert.Equal([Texts.Get("LoginWay_Account"), "Qq"], Platform.LoginWays.Select(AccountPayBridge.GetChannelText));
    }

    [Theory]
    [InlineData("""{"login_channel_id": 21}""", 21)]
    [InlineData("""{"login_channel_id": "22", "name": null}""", 22)]
    [InlineData("""{"login_channel_id": "abc", "name": "x"}""", 19)]
    [InlineData("[1]", 19)]
    [InlineData("", 19)]
    [InlineData(null, 19)]
    public void Credentials_without_a_channel_belong_to_the_first_one(string? credentials, int channel)
    {
        Platform.UpdateAuthDict(AccountPayBridge.ParaseAuthParam(credentials));
        Assert.Equal(channel, Platform.CurrentChannelId);
    }

    [Fact]
    public void A_login_without_a_channel_uses_the_last_one_except_for_linked_accounts()
    {
        AccountPayBridge.LastLoginChannelId = 0;
        Platform.Login(20, isBinding: false);
        Platform.OnSwitchAccount("""{"login_channel_id": 20}""");
        Assert.True(Platform.HasAuthInfo);
        Platform.Login(22, isBinding: true);
        Platform.OnSwitchAccount("""{"login_channel_id": 22}""");
        Assert.Equal((22, 20), (Platform.CurrentChannelId, AccountPayBridge.LastLoginChannelId));
        Platform.Login(0, isBinding: false);
        Assert.Equal(("login 20 False", false), (_lastCall, Platform.HasAuthInfo));
    }

    [Fact]
    public void The_publisher_identifies_players_and_reports_errors()
    {
        var channel = (int)Msg.CHANELTYPE.Pelca;
        Platform.Login(channel, isBinding: false);
        _publisherError = new OperationCanceledException();
        Platform.Login(channel, isBinding: false);
        _publisherError = new InvalidOperationException("No connection");
        Platform.Login(channel, isBinding: false);
        Assert.Equal(
            [
                (eSDKLoginResult.Success, """{"login_channel_id":21,"TavoId":"A1"}"""),
                (eSDKLoginResult.Failed, "キャンセルされました"),
                (eSDKLoginResult.Failed, "No connection\n"),
            ],
            _logins);
        Assert.Equal("", _lastCall);
    }

    [Fact]
    public void Each_summary_of_the_player_is_sent_once_per_login_but_new_levels_always()
    {
        Platform.UpdateAuthDict(new Dictionary<string, string>());
        Self.TryUploadPlatformUserInfo(UserInfoUploadScene.Login);
        Assert.StartsWith("""{"upload_scene":"1","role_id":"me","role_name":"Me","role_ctime":"19700101000000","role_lvl":"5",""", _summary);
        _summary = "";
        Self.TryUploadPlatformUserInfo(UserInfoUploadScene.Login);
        Assert.Equal("", _summary);
        Receive(new Msg.CSNtfPvpStatus { Status = 1, Lvl = 9 });
        Assert.StartsWith("""{"upload_scene":"3",""", _summary);
    }

    [Theory]
    [InlineData("Twitter;0", "Share_Success")]
    [InlineData("Twitter,x", "Share_Failed")]
    [InlineData("Twitter;1", null)]
    [InlineData("Twitter", null)]
    [InlineData("a;b;c", null)]
    public void Only_successful_shares_are_rewarded(string result, string? message)
    {
        ShareMgr.Instance.TryShare(Msg.SHAREDETAILTYPE.Invite, "Come and play");
        Platform.OnShareResult(result);
        Assert.Equal(message == "Share_Success", Requests.OfType<Msg.CSReqShare>().Any());
        Receive(new Msg.CSRspShare());
        Assert.Equal(message is null ? [] : [Texts.Get(message)], Tips);
    }

    [Theory]
    [InlineData("WeChatMoments", 23)]
    [InlineData("Line", 42)]
    [InlineData("Elsewhere", 0)]
    public void The_server_is_told_on_which_network_something_was_shared(string network, int type)
    {
        Platform.OnShareResult($"{network};0");
        Assert.Equal(type, (int)Requests.OfType<Msg.CSReqShare>().Single().Type);
    }

    [Theory]
    [InlineData("""{"code": 1, "type": 2001, "data": "3"}""", 3)]
    [InlineData("""{"code": 1, "type": 2001, "data": [3]}""", 0)]
    [InlineData("""{"code": 1, "type": 2002, "data": 3}""", 1)]
    [InlineData("no JSON", 1)]
    public void Unread_answers_of_the_customer_service_are_counted(string message, int count)
    {
        Platform.OnMessageReceived("""{"code": 1, "type": 2001, "data": 1}""");
        Platform.OnMessageReceived(message);
        Assert.Equal(count, Badge.Of(eDataCheckType.FB)!.Count());
    }

    void IHostActivity.DoLogin(int channelId, bool isBinding) => _lastCall = $"login {channelId} {isBinding}";
    void IHostActivity.DoPay(string json) { }
    void IHostActivity.SetUserInfo(string json) => _summary = json;
    int[] IHostActivity.DoGetSupportChannelTypes() => _channels;

    void IPublisherSdk.Initialize(PublisherClientConfig config) { }

    void IPublisherSdk.Login(IReadOnlyDictionary<string, string> postData, Action<PublisherLogin> done, Action<Exception> failed)
    {
        if (_publisherError == null)
            done(new("A1"));
        else
            failed(_publisherError);
    }
}
