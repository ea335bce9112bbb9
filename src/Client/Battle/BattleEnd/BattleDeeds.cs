namespace Skirmish.Client;

/// <summary>What everybody did in the battle, own side on the left.</summary>
public sealed class BattleDeeds : Component
{
    public SceneNode Own;
    public SceneNode Others;

    /// <summary>The server's results begin with a page of them.</summary>
    public static bool ComeLater => BattleState.IsNetworkBattle && GameCommon.NeedTeamResult(GameStuff.GameCreateaInfo!.Mode);

    protected override void OnStart()
    {
        if (ComeLater)
        {
            SceneNode.SetActive(false);
            return;
        }
        foreach (var player in PlayerOrder.Of(GameStuff.GameContext?.PlayerMgr.PlayerList ?? []))
        {
            var side = player.CampId == GameStuff.HostCamp ? Own : Others;
            ResourceManagerExt.LoadAndInstantiate("UI/Battle/BattleEnd/BattleDeedsRow", side)!.Get<PlayerRow>()!.Refresh(player);
        }
    }
}
