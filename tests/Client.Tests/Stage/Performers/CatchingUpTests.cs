namespace Skirmish.Client.Tests.Performers;

public sealed class CatchingUpTests : BattleSceneTest
{
    private const int CatchUpFrames = 15 * 30;

    [Fact]
    public void After_catching_up_all_entities_are_at_their_current_positions()
    {
        GameStuff.LockPlayer = GameStuff.GameContext!.PlayerMgr.PlayerList.Find(player => player.IsComputer);
        var before = GetPositions();
        GameStuff.FrameSynchr!.IsSpeedUpMode = true;
        Frames(CatchUpFrames);
        GameStuff.FrameSynchr.IsSpeedUpMode = false;
        GameWorld.Instance.Paused = true;
        Frames(1);
        var after = GetPositions();
        Assert.True(Vector3.Distance(before[0], after[0]) > 3);

        Frames(30);
        Assert.All(GetPositions().Zip(after), pair => Assert.InRange(Vector3.Distance(pair.First, pair.Second), 0, 0.3f));
    }

    /// <summary>The positions of the camera and of all fighters.</summary>
    private static List<Vector3> GetPositions() =>
    [
        BattleCamera.Instance!.SceneNode.Position,
        .. GameStuff.GameContext!.PlayerMgr.PlayerList.Select(player => player.RoleEntity!.Performer!.RootNode.LocalPosition),
    ];
}
