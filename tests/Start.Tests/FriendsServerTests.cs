using System.Reflection;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The game connected to a friend's server, by invitation.</summary>
public sealed class FriendsServerTests : ServerTest
{
    protected override bool IsOpenToFriends => true;

    [Fact]
    public void A_guest_can_fight_send_feedback_and_replace_a_stolen_secret()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var originalSecret = Profile.Secret;
        FollowInvitation();
        EnterHall("Wick");
        var stolen = Profile.Secret;
        Assert.NotEqual(originalSecret, stolen);

        Press("Hall_Play");
        PlayBattle();
        UIFeedback.Open();
        Frames(2);
        UIFeedback.Instance.Input.Text = "Nice house!";
        Press("Questionnaire_Send");
        Until(() => !UIFeedback.HasInstance);

        HallState.Go(HallBindAccountState.Name);
        Frames(2);
        Press("Account_Key_New");
        Until(() => UIHallBindAccount.Instance.ObjKey.ActiveSelf);
        Assert.Equal(Msg.RESULT.AuthenticFail, TryLogIn(stolen));
        Assert.NotEqual(stolen, Profile.Secret);
        LogInAgain();
    }

    [Fact]
    public void A_taken_id_on_a_friends_server_creates_a_new_account_there_only()
    {
        EnterHall("Wick");
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var originalId = Profile.Id;
        FollowInvitation();

        // Someone else has used the player's id on this server first.
        ServerHost.Instance.Server!.Store.Get<Skirmish.Backend.Account>(originalId).SecretHash =
            Google.Protobuf.ByteString.CopyFrom(new byte[32]);
        Press("Hall_Enter");
        Until(() => UIPopupTips.IsVisable);
        Assert.EndsWith(Texts.Get("ErrorCode_26"), UIPopupTips.Instance.Msg.Text);
        Press("Profile_Other");
        Frames(2);
        Press("Profile_New");
        Until(() => UISetUserName.HasInstance);
        Assert.NotEqual(originalId, Profile.Id);

        // The next start with the player's own server.
        ServerCertificate.ExpectedDigest = [];
        typeof(Profile).GetField("_id", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, null);
        Assert.Equal(originalId, Profile.Id);
    }

    private static void FollowInvitation()
    {
        var invitation = ServerHost.Instance.Server!.Invitation;
        invitation.UseForConnections();
        HallConnector.Instance.InitAddrInfo(invitation.Endpoint.ToString());
    }

    private Msg.RESULT TryLogIn(string secret)
    {
        var (connection, result) = (new TcpNetwork(), (Msg.RESULT?)null);
        var request = new Msg.CSReqLogin { ChannelUserId = Profile.Id, AuthSDKCode = { ["token"] = secret } };
        connection.Connect(HallConnector.Instance.HallNetwork.ServerAddr, _ =>
            connection.SendNow(Envelope.Put(request), reply => result = reply?.Rsp.ErrCode ?? Msg.RESULT.Timeout));
        Until(() =>
        {
            connection.Update();
            return result != null;
        });
        connection.Disconnect();
        return result!.Value;
    }
}
