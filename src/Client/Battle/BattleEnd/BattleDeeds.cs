namespace Skirmish.Client;

/// <summary>What everybody did in the battle, own side on the left.</summary>
public sealed class BattleDeeds : Component
{
    public SceneNode Own;
    public SceneNode Others;

    protected override void OnStart()
    {
        foreach (var player in PlayerOrder.Of(GameStuff.GameContext?.PlayerMgr.PlayerList ?? []))
        {
            var side = player.CampId == GameStuff.HostCamp ? Own : Others;
            ResourceManagerExt.LoadAndInstantiate("UI/Battle/BattleEnd/BattleDeedsRow", side)!.Get<PlayerRow>()!.Refresh(player);
        }
    }
}
