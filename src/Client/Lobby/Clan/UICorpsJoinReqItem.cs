namespace Skirmish.Client;

/// <summary>A request to join the clan, which officers answer.</summary>
public sealed class UICorpsJoinReqItem : Component
{
    public PlayerView Player;

    /// <summary>Since when he waits.</summary>
    public Label State;
    public Button BtnAgree, BtnReject;

    private static CorpsManager Clan => CorpsManager.Instance;

    public void Init(JoinReqInfo info)
    {
        Player.Show(info.Id);
        State.Text = ServerClock.Instance.GetShortTimeString(info.Time);
        BtnAgree.Interactable = BtnReject.Interactable = Clan.SelfJob > Msg.CORPSMEMBERTYPE.Null;
    }

    [Control] private void OnClickItem() => Player.OpenCard();

    [Control] private void OnClickAgree() => Clan.ReqCheckJoinCorps(Player.UserId, agree: true);

    [Control] private void OnClickReject() => Clan.ReqCheckJoinCorps(Player.UserId, agree: false);
}
