using System.Reflection;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The game as a friend's guest, who came in by his invitation.</summary>
public sealed class GuestTests : HomeTest
{
    protected override bool FriendsMayCome => true;

    [Fact]
    public void A_guest_fights_writes_to_the_house_and_shuts_out_who_has_his_secret()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var own = Profile.Secret;
        FollowInvitation();
        EnterHall("Wick");
        var stolen = Profile.Secret;
        Assert.NotEqual(own, stolen);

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
        Assert.Equal(Msg.RESULT.AuthenticFail, Knock(stolen));
        Assert.NotEqual(stolen, Profile.Secret);
        SignInAgain();
    }

    [Fact]
    public void Whoever_finds_somebody_under_his_id_with_a_friend_begins_anew_there_and_is_at_home_who_he_always_was()
    {
        EnterHall("Wick");
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var own = Profile.Id;
        FollowInvitation();

        // Somebody has read it on his card, and come first.
        HomeHost.Instance.Home!.Store.Get<Skirmish.Home.Account>(own).SecretHash = Google.Protobuf.ByteString.CopyFrom(new byte[32]);
        Press("Hall_Enter");
        Until(() => UIPopupTips.IsVisable);
        Assert.EndsWith(Texts.Get("ErrorCode_26"), UIPopupTips.Instance.Msg.Text);
        Press("Profile_Other");
        Frames(2);
        Press("Profile_New");
        Until(() => UISetUserName.HasInstance);
        Assert.NotEqual(own, Profile.Id);

        // The next time he plays at home.
        ServerCertificate.Expected = [];
        typeof(Profile).GetField("_id", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, null);
        Assert.Equal(own, Profile.Id);
    }

    private static void FollowInvitation()
    {
        var invitation = HomeHost.Instance.Home!.Invitation;
        invitation.Choose();
        HallConnector.Instance.InitAddrInfo(invitation.Server.ToString());
    }

    private Msg.RESULT Knock(string secret)
    {
        var (thief, answer) = (new TcpNetwork(), (Msg.RESULT?)null);
        var request = new Msg.CSReqLogin { ChannelUserId = Profile.Id, AuthSDKCode = { ["token"] = secret } };
        thief.Connect(HallConnector.Instance.HallNetwork.ServerAddr, _ =>
            thief.SendNow(Envelope.Put(request), reply => answer = reply?.Rsp.ErrCode ?? Msg.RESULT.Timeout));
        Until(() =>
        {
            thief.Update();
            return answer != null;
        });
        thief.Disconnect();
        return answer!.Value;
    }
}
