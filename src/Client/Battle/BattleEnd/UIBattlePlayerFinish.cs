namespace Skirmish.Client;

/// <summary>
/// The result in modes where each player finishes alone: first the local player's rank while the others play on, and at the end the
/// winner. It stays until the player closes it.
/// </summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattlePlayerFinish")]
public sealed class UIBattlePlayerFinish : UIMenu<UIBattlePlayerFinish>
{
    private const float ContinueDelay = 0.15f;

    public SceneNode ContinueNode;
    public ClipPlayer Ani;

    /// <summary>Shown to the winner at the end of the battle. All other players see <see cref="FinishNode"/>.</summary>
    public SceneNode FirstNode;
    public SceneNode FinishNode;
    public Label TxtWinnerName;
    public Label RankTxt;

    /// <summary>Shown while the other players are still fighting.</summary>
    public SceneNode DeathTipsNode;

    // Played once, without looping.
    public string AudioFirst = "";
    public string AudioDead = "";

    /// <summary>Null while the battle is still running.</summary>
    public Msg.CSDTPvpPlayerStat? Winner { get; private set; }

    /// <param name="rank">Starts at 1.</param>
    public static void ShowSelfFinish(uint rank)
    {
        CreateInstance();
        Instance.RankTxt.Text = rank.ToString();
        Instance.FirstNode.SetActive(false);
        Instance.FinishNode.SetActive(false);
        Instance.DeathTipsNode.SetActive(true);
        Instance.ContinueNode.SetActive(true);
    }

    public void ShowFinish(bool isSelf, Msg.CSDTPvpPlayerStat winner)
    {
        Winner = winner;
        DeathTipsNode.SetActive(false);
        FirstNode.SetActive(isSelf);
        FinishNode.SetActive(!isSelf);
        ContinueNode.SetActive(!isSelf);
        TxtWinnerName.Text = winner.UsrName;
        AudioManager.Instance.SetTmpBgm(isSelf ? AudioFirst : AudioDead);
        if (isSelf)
            Delay(() => ContinueNode.SetActive(true), Ani.LengthOf(Ani.DefaultClip) + ContinueDelay);
    }

    /// <summary>A player who is out can leave before the battle ends.</summary>
    [Control]
    private void OnClickBack()
    {
        Close();
        if (BattleRunState.IsInstanceActive)
            BattleState.ProcessLeaveBattle();
    }
}
