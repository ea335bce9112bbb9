namespace Skirmish.Client;

/// <summary>The common part of both matchmaking screens: the mode, the team members, a tip and the cancel button.</summary>
public sealed class MatchingFrame : Component
{
    public Label TxtMode;
    public Label Tips;
    public RowList People;

    /// <summary>Disabled when a battle is found.</summary>
    public Button CancelButton;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void OnCreate()
    {
        TxtMode.Text = RoomKind.Of(Self.MatchingInfo.Mode).Title;
        People.Fill(Self.TeamInfo.PlayerIdList.DefaultIfEmpty(Self.UserId), (PlayerView view, string id) => view.Show(id));
        OnClickTips();
    }

    [Control]
    private void OnClickCancel()
    {
        if (!MatchingInfo.IsReqCancelMatching)
            MatchingInfo.ReqCancelMatching();
    }

    [Control]
    private void OnClickTips() => Tips.Text = Texts.GetRandom("Tips_");
}
