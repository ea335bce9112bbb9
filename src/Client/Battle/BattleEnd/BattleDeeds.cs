namespace Skirmish.Client;

/// <summary>Lists kills, deaths and assists of all players at the end of a battle. The local player's team is on the left.</summary>
public sealed class BattleDeeds : Component
{
    public SceneNode Own;
    public SceneNode Others;

    /// <summary>Headings of the last column. In the kill mode it shows points instead of assists.</summary>
    public Label[] Lasts;

    /// <summary>The statistics are not shown here if the server sends a result page that contains them.</summary>
    public static bool IsShownByServer => BattleState.IsNetworkBattle && GameCommon.NeedTeamResult(GameStuff.GameCreateaInfo!.Mode);

    protected override void OnStart()
    {
        if (IsShownByServer)
        {
            SceneNode.SetActive(false);
            return;
        }
        if (GameStuff.GameContext is not { } battle)
            return;
        var isHunt = battle.Mode == GameMode.Kill;
        foreach (var last in isHunt ? Lasts : [])
            last.Text = Texts.Get("Stat_Points");
        foreach (var player in PlayerOrder.Of(battle.PlayerMgr.PlayerList))
        {
            var side = player.CampId == GameStuff.HostCamp ? Own : Others;
            var row = ResourceManagerExt.LoadAndInstantiate("UI/Battle/BattleEnd/BattleDeedsRow", side)!.Get<UIPlayerStateIcon>()!;
            row.Refresh(player);
            if (isHunt)
                row.KDA[^1].Text = Utility.ToCachedString(player.Stat.ModeStat.Kill_GainScore);
        }
    }
}
