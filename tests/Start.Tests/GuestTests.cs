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
        var invitation = HomeHost.Instance.Home!.Invitation;
        invitation.Choose();
        HallConnector.Instance.InitAddrInfo(invitation.Server.ToString());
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

    private Msg.RESULT Knock(string secret)
    {
        var (thief, answer) = (new TcpNetwork(), (Msg.RESULT?)null);
        var request = new Msg.CSReqLogin { ChannelUserId = SelfPlayerInfo.Instance.UserId, AuthSDKCode = { ["token"] = secret } };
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
