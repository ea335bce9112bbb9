namespace Skirmish.Client.Tests.Performers;

public sealed class CatchingUpTests : BattleSceneTest
{
    private const int FarIntoTheBattle = 15 * 30;

    [Fact]
    public void After_catching_up_all_entities_are_at_their_current_positions()
    {
        GameStuff.LockPlayer = GameStuff.GameContext!.PlayerMgr.PlayerList.Find(player => player.IsComputer);
        var server = Picture();
        GameStuff.FrameSynchr!.IsSpeedUpMode = true;
        Frames(FarIntoTheBattle);
        GameStuff.FrameSynchr.IsSpeedUpMode = false;
        GameWorld.Instance.Paused = true;
        Frames(1);
        var now = Picture();
        Assert.True(Vector3.Distance(server[0], now[0]) > 3);

        Frames(30);
        Assert.All(Picture().Zip(now), place => Assert.InRange(Vector3.Distance(place.First, place.Second), 0, 0.3f));
    }

    /// <summary>The positions of the camera and of all fighters.</summary>
    private static List<Vector3> Picture() =>
    [
        BattleCamera.Instance!.SceneNode.Position,
        .. GameStuff.GameContext!.PlayerMgr.PlayerList.Select(player => player.RoleEntity!.Performer!.RootNode.LocalPosition),
    ];
}
