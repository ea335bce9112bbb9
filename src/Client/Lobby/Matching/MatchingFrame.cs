namespace Skirmish.Client;

/// <summary>What both waiting screens show: the mode, who else waits, something to read, and a button to cancel.</summary>
public sealed class MatchingFrame : Component
{
    public Label TxtMode;
    public Label Tips;
    public RowList People;

    /// <summary>Until a battle is found.</summary>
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
