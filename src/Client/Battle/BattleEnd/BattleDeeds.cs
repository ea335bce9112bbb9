namespace Skirmish.Client;

/// <summary>What everybody did in the battle, own side on the left.</summary>
public sealed class BattleDeeds : Component
{
    public SceneNode Own;
    public SceneNode Others;

    /// <summary>What the last numbers mean. Where points decide, they tell who brought them.</summary>
    public Label[] Lasts;

    /// <summary>The server's results begin with a page of them.</summary>
    public static bool ComeLater => BattleState.IsNetworkBattle && GameCommon.NeedTeamResult(GameStuff.GameCreateaInfo!.Mode);

    protected override void OnStart()
    {
        if (ComeLater)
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
