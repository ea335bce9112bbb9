/*
 * Compares a battle that is drawn frame by frame with the same battle played without a view, by
 * the hash of their state. Watch runs first and yields the frame number at which PlayUnseen has to
 * stop; the second test runs Watch twice and expects the same pair.
 */
namespace Skirmish.Client.Tests.Performers;

/// <summary>Whoever watches a battle changes nothing in it.</summary>
public sealed class SameBattleTests : SceneTest
{
    private const uint Seed = 3;
    private const int DrawnFrames = 40 * 30;

    [Fact]
    public void A_battle_goes_the_same_way_with_and_without_a_picture()
    {
        var (frame, hash) = Watch();
        Assert.InRange(frame, 500, int.MaxValue);
        Assert.Equal(hash, PlayUnseen(frame));
    }

    /// <summary>One battle after the other in the same program, as players play them.</summary>
    [Fact]
    public void The_next_battle_can_be_watched_too()
    {
        var first = Watch();
        Assert.Equal(first, Watch());
    }

    private (int Frame, ulong Hash) Watch()
    {
        GameObjectPoolMgr.ClearAll();
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(Seed, demo: true);
        // The number of frames until the start is open, so DrawnFrames counts only from here.
        while (!battle.Running)
            Frames(1);
        var read = Package.ReadCount;
        Frames(DrawnFrames);
        Assert.Equal(read, Package.ReadCount);

        var context = GameStuff.GameContext!;
        Assert.All(context.EntityMgr.EntityList, entity => Assert.NotNull(entity.Performer));
        var result = (context.FrameSynchr.CurrentFrame, StateHash.Of(context));
        // Removed at once, so that the old scene is gone before the next battle begins.
        EngineObject.DestroyNow(battle.SceneNode);
        return result;
    }

    private static ulong PlayUnseen(int frame)
    {
        BattleHost.View = NoView.Instance;
        var info = GameCreateInfo.CreateSinglePlayer(Seed, 1001, 6, 4);
        (info.RolesAtOnce, info.PlayerDatas[0].IsComputer) = (true, true);
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        // With an unlimited time allowance the frame number ends the run, which the next check
        // confirms.
        context.FrameSynchr.Advance(float.MaxValue, frame);

        Assert.Equal(frame, context.FrameSynchr.CurrentFrame);
        var hash = StateHash.Of(context);
        context.Stop();
        context.Uninitialize();
        return hash;
    }
}
