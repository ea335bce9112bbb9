/*
 * Runs the voting screen from the shared VoteInfo. Changes of the vote refill the game type
 * panels, while OnUpdate polls the state for the countdown and the end: a result stays visible
 * briefly before Vote.Finish runs, and a stopped vote closes the screen with a tip.
 */
namespace Skirmish.Client;

/// <summary>The matched players vote on the game type.</summary>
[ResourceConfig("UI/Hall/UIMapVote")]
public sealed class UIMapVote : UIMenu<UIMapVote>
{
    private const string AudioChosen = "AbRes/Audio/UI/ui_finalmode";

    // Seconds that the result is shown.
    private const float ResultSeconds = 1.2f;

    public RowList ModePanels;
    public Label SelectModeTimeText;
    public Slider ProgressSlider;

    /// <summary>The players of the coming battle.</summary>
    public RowList OwnSide, OtherSide;

    private bool _isShown;

    private static VoteInfo Vote => SelfPlayerInfo.Instance.VoteInfo;

    public static void Open()
    {
        // A screen left from an earlier vote would keep its old players and a set _isShown.
        DestroyInstance();
        ShowPopup();
    }

    protected override void Initialize()
    {
        ShowSide(OwnSide, isOwn: true);
        ShowSide(OtherSide, isOwn: false);
        this.Watch(RefreshModePanel, Vote.ChangeCallback);
    }

    protected override void OnUpdate()
    {
        SelectModeTimeText.Text = $"{Vote.Second}";
        ProgressSlider.Value = Vote.Progress;
        // Without this return, the sound and the delayed Finish would start again on every update,
        // and a later Stop state would still show the tip.
        if (_isShown)
            return;
        if (Vote.CurState == VoteInfo.VoteState.Show)
        {
            _isShown = true;
            AudioManager.Instance.PlaySound(AudioChosen);
            Delay(Vote.Finish, ResultSeconds);
        }
        else if (Vote.CurState == VoteInfo.VoteState.Stop)
        {
            UIPopupTips.ShowLocalized("Vote_Gone");
            Close();
        }
    }

    /// <summary>
    /// The filter reads as (same camp) == isOwn: for an opponent with isOwn false, false == false
    /// is true, so the opponent is listed.
    /// </summary>
    private static void ShowSide(RowList list, bool isOwn) => list.Fill(
        Vote.VotePlayerList.Where(player => player.Camp == Vote.OwnCamp == isOwn),
        (VotePlayer view, Msg.PvpPlayerData player) => view.Show(player));

    private void RefreshModePanel()
    {
        var isOpen = Vote.CurState == VoteInfo.VoteState.Start && !Vote.HasVoted;
        ModePanels.Fill(Vote.Maps, (UIBattleModePanel panel, Msg.MAPTYPE map) => panel.Show(map, isOpen));
    }
}
