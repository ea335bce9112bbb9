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

    /// <summary>One of the texts of a family at random. How many there are stands under its key with "Count".</summary>
    public static string Pick(string family)
    {
        _ = int.TryParse(Texts.Get($"{family}Count"), out var count);
        return count > 0 ? Texts.Get($"{family}{Random.Shared.Next(count) + 1}") : "";
    }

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
    private void OnClickTips() => Tips.Text = Pick("Tips_");
}
