namespace Skirmish.Client;

/// <summary>A request to join the clan. Officers can accept or reject it.</summary>
public sealed class UICorpsJoinReqItem : Component
{
    public PlayerView Player;

    /// <summary>The time of the request.</summary>
    public Label State;
    public Button BtnAgree, BtnReject;

    private static CorpsManager Clan => CorpsManager.Instance;

    public void Init(JoinReqInfo info)
    {
        Player.Show(info.Id);
        State.Text = ServerClock.Instance.GetShortTimeString(info.Time);
        BtnAgree.Interactable = BtnReject.Interactable = Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Member);
    }

    [Control] private void OnClickItem() => Player.OpenCard();

    [Control] private void OnClickAgree() => Clan.ReqCheckJoinCorps(Player.UserId, agree: true);

    [Control] private void OnClickReject() => Clan.ReqCheckJoinCorps(Player.UserId, agree: false);
}
