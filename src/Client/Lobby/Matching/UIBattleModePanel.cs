/*
 * Draws one game type that can be voted for and requests the player's vote for it. UIMapVote calls
 * Show for each panel when the vote changes; Show rebuilds texts and picture only for a different
 * map, then takes voters, mark, button and size from the shared VoteInfo. The panel keeps only its
 * map and the last voter count.
 */
namespace Skirmish.Client;

/// <summary>A game type in the vote, with the portraits of its voters.</summary>
public sealed class UIBattleModePanel : Component
{
    private const string AudioVote = "AbRes/Audio/UI/tick";
    private const float WinnerScale = 1.06f, LoserScale = 0.9f, VotedScale = 0.96f, Duration = 0.25f;

    public Button VoteBtn;
    public SceneNode Picture;
    public Label ModeText;
    public Label WinConditionText;

    /// <summary>Shown if some of the player's charms have no effect in this game type.</summary>
    public SceneNode ObjForbid;
    public SceneNode Chosen;
    public RowList Voters;

    private Msg.MAPTYPE _map;
    private int _voterCount;

    private static VoteInfo Vote => SelfPlayerInfo.Instance.VoteInfo;

    public void Show(Msg.MAPTYPE map, bool isOpen)
    {
        if (_map != map)
            ShowMap(map);
        var voters = Vote.VoteResult[map];
        Voters.Fill(
            Vote.VotePlayerList.Where(player => voters.Contains(player.Index)),
            (VotePlayer view, Msg.PvpPlayerData player) => view.Show(player));
        // Until the result is out, the mark stands for the player's own vote; from then on it
        // stands for the winner, so it can move to another panel.
        var isOver = Vote.CurState == VoteInfo.VoteState.Show;
        Chosen.SetActive(isOver ? Vote.VoteMapResult == map : voters.Contains(Vote.OwnIndex));

        // The player's choice and the winner are not greyed out.
        VoteBtn.Interactable = isOpen || Chosen.ActiveSelf;
        // During the vote only a rising count animates: going from 2 to 3 voters does, a refresh
        // that still finds 3 does not.
        if (isOver)
            Resize(Vote.VoteMapResult == map ? WinnerScale : LoserScale);
        else if (voters.Count > _voterCount)
            ShowNewVote();
        _voterCount = voters.Count;
    }

    /// <summary>Animates a new vote.</summary>
    private void ShowNewVote()
    {
        AudioManager.Instance.PlaySound(AudioVote);
        SceneNode.LocalScale = new(VotedScale, VotedScale, 1);
        Resize(1);
    }

    private void ShowMap(Msg.MAPTYPE map)
    {
        _map = map;
        // Starting from zero, votes already cast for the new map animate in the same Show call.
        _voterCount = 0;
        ModeText.Text = Texts.Get($"GameMode_{(int)map}");
        WinConditionText.Text = ModeTexts.Task((GameMode)map, Vote.OwnCamp, row: 1);
        ObjForbid.SetActive(RuneDataMgr.Instance.CheckForbidForGameMode((GameMode)map));
        Utility.RemoveAllChild(Picture, "");
        ResourceManagerExt.LoadAndInstantiate($"UI/Battle/ModeDesc/UIModeDesc{(int)map}", Picture);
    }

    private void Resize(float scale) =>
        Tween.To(this, () => SceneNode.LocalScale, now => SceneNode.LocalScale = now, new(scale, scale, 1), Duration).Ease(Ease.OutBack);

    [Control]
    private void OnVote()
    {
        // The button stays enabled on the chosen panel, so a press after voting has to be dropped
        // here.
        if (Vote is { HasVoted: false, CurState: VoteInfo.VoteState.Start })
            VoteInfo.ReqPlayerVote(_map);
    }
}
