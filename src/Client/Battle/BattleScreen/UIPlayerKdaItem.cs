namespace Skirmish.Client;

/// <summary>The player's kills, deaths and assists. Only shown in the modes with lanes.</summary>
public sealed class UIPlayerKdaItem : UIPlayerCtrlItem
{
    public SceneNode KdaNode;
    public Label TxtSelfKillCnt;
    public Label TxtSelfDeathCnt;
    public Label TxtSelfAssistCnt;

    private bool IsShown => _context?.Mode is GameMode.Moba or GameMode.Moba2;

    protected override void OnInitializeContext() => KdaNode.SetActive(false);

    protected override void OnInitializePlayer()
    {
        KdaNode.SetActive(IsShown);
        if (!IsShown)
            return;
        Refresh(null, null);
        Player!.KillCallback += Refresh;
        Player.DeathCallback += Refresh;
        Player.AssistCallback += Refresh;
    }

    protected override void OnUninitializePlayer()
    {
        Player!.KillCallback -= Refresh;
        Player.DeathCallback -= Refresh;
        Player.AssistCallback -= Refresh;
    }

    private void Refresh(BattlePlayer? player, BattlePlayer? other)
    {
        TxtSelfKillCnt.Text = Utility.ToCachedString(Player!.Stat.KillNumber);
        TxtSelfDeathCnt.Text = Utility.ToCachedString(Player.Stat.DeathNumber);
        TxtSelfAssistCnt.Text = Utility.ToCachedString(Player.Stat.AssistNumber);
    }
}
