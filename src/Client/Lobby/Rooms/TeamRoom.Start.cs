namespace Skirmish.Client;

/// <content>The captain starts, the others say that they are ready.</content>
public sealed partial class TeamRoom
{
    public Button StartButton;
    public Label TxtBtnStart;

    private void RefreshStart()
    {
        TxtBtnStart.Text = Texts.Get(IsCaptain ? "PvpMatchStart" : Team.IsReady(Self.UserId) ? "PvpCancelReady" : "PvpReady");
        StartButton.Interactable = !IsCaptain || !Kind.HasSeats || Seats.BothSidesPlay;
    }

    [Control]
    private void OnClickMatch()
    {
        if (Self.MatchingInfo.IsMathcing)
            return;
        if (!IsCaptain)
            Team.ReqTeamReady(!Team.IsReady(Self.UserId));
        else if (Team.IsAllReady())
            MatchingInfo.ReqPvpMatch(Mode);
        else
            UIPopupTips.ShowLocalized("PvpNotReady");
    }
}
