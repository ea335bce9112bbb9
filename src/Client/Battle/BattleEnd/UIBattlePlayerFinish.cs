namespace Skirmish.Client;

/// <summary>
/// For battles that each player leaves alone: how far the own one came, which may be seen while the others fight on, and in the
/// end who came furthest. The player presses it away.
/// </summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattlePlayerFinish")]
public sealed class UIBattlePlayerFinish : UIMenu<UIBattlePlayerFinish>
{
    private const float Pause = 0.15f;

    public SceneNode ContinueNode;
    public ClipPlayer Ani;

    /// <summary>For the winner, and for everybody else once there is one.</summary>
    public SceneNode FirstNode;
    public SceneNode FinishNode;
    public Label TxtWinnerName;
    public Label RankTxt;

    /// <summary>What to do while the others fight on.</summary>
    public SceneNode DeathTipsNode;

    // Heard once.
    public string AudioFirst = "";
    public string AudioDead = "";

    /// <summary>Null while the others fight on.</summary>
    public Msg.CSDTPvpPlayerStat? Winner { get; private set; }

    /// <param name="rank">1 for the best.</param>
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
            Delay(() => ContinueNode.SetActive(true), Ani.LengthOf(Ani.DefaultClip) + Pause);
    }

    /// <summary>Whoever is out does not have to wait for the others.</summary>
    [Control]
    private void OnClickBack()
    {
        Close();
        if (BattleRunState.IsInstanceActive)
            BattleState.ProcessLeaveBattle();
    }
}
