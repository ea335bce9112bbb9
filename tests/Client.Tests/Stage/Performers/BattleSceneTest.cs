namespace Skirmish.Client.Tests.Performers;

/// <summary>Base class with a battle on the default map, after all fighters have spawned.</summary>
public abstract class BattleSceneTest : SceneTest
{
    private const int SpawnFrames = 4 * 30;

    protected BattleSceneTest()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(7, role: 11);
        while (!battle.Running)
            Frames(1);
        Frames(SpawnFrames);
    }

    protected static Entity FindHero(bool enemy) => GameStuff.GameContext!.PlayerMgr.PlayerList
        .Find(player => player.IsComputer && player.CampId != GameStuff.HostCamp == enemy)!.RoleEntity!;

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }
}
