namespace Skirmish.Client;

/// <summary>Lists kills, deaths and assists of all players at the end of a battle. The local player's team is on the left.</summary>
public sealed class BattleEndStatistics : Component
{
    public SceneNode Own;
    public SceneNode Others;

    /// <summary>Headings of the last column. In the kill mode it shows points instead of assists.</summary>
    public Label[] LastHeadings;

    /// <summary>True if a result page with these statistics follows, so that they are not shown here.</summary>
    public static bool HasResultPage => BattleState.IsNetworkBattle && GameCommon.NeedTeamResult(GameStuff.GameCreateaInfo!.Mode);

    protected override void OnStart()
    {
        if (HasResultPage)
        {
            SceneNode.SetActive(false);
            return;
        }
        if (GameStuff.GameContext is not { } battle)
            return;
        var isKillMode = battle.Mode == GameMode.Kill;
        foreach (var heading in isKillMode ? LastHeadings : [])
            heading.Text = Texts.Get("Stat_Points");
        foreach (var player in PlayerOrder.Of(battle.PlayerMgr.PlayerList))
        {
            var side = player.CampId == GameStuff.HostCamp ? Own : Others;
            var row = ResourceManagerExt.LoadAndInstantiate("UI/Battle/BattleEnd/BattleEndStatisticsRow", side)!.Get<UIPlayerStateIcon>()!;
            row.Refresh(player);
            if (isKillMode)
                row.KDA[^1].Text = Utility.ToCachedString(player.Stat.ModeStat.Kill_GainScore);
        }
    }
}
