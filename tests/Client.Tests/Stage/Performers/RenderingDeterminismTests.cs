/*
 * Plays one seeded battle in rendered frames and again headless, then compares hashes of the final
 * state. PlayRendered returns the frame it reached together with the hash, and PlayHeadless
 * advances to exactly that frame, because hashes are comparable only at equal frames.
 */
namespace Skirmish.Client.Tests.Performers;

/// <summary>Rendering a battle must not change its simulation.</summary>
public sealed class RenderingDeterminismTests : SceneTest
{
    private const uint Seed = 3;
    private const int RenderedFrames = 40 * 30;

    [Fact]
    public void A_battle_is_the_same_with_and_without_graphics()
    {
        var (frame, hash) = PlayRendered();
        // Equal hashes of a battle that hardly ran would prove little.
        Assert.InRange(frame, 500, int.MaxValue);
        Assert.Equal(hash, PlayHeadless(frame));
    }

    /// <summary>Several battles in the same process.</summary>
    [Fact]
    public void A_second_battle_can_be_rendered()
    {
        var first = PlayRendered();
        Assert.Equal(first, PlayRendered());
    }

    private (int Frame, ulong Hash) PlayRendered()
    {
        // Empty pools keep objects of an earlier battle out of this one.
        GameObjectPoolMgr.ClearAll();
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(Seed, demo: true);
        while (!battle.Running)
            Frames(1);
        // Counted only once the battle runs: loading may read packages, playing may not.
        var readCount = Package.ReadCount;
        Frames(RenderedFrames);
        Assert.Equal(readCount, Package.ReadCount);

        var context = GameStuff.GameContext!;
        Assert.All(context.EntityMgr.EntityList, entity => Assert.NotNull(entity.Performer));
        var result = (context.FrameSynchr.CurrentFrame, StateHash.Of(context));
        EngineObject.DestroyNow(battle.SceneNode);
        return result;
    }

    private static ulong PlayHeadless(int frame)
    {
        BattleHost.View = NoView.Instance;
        // This setup must match the battle that LocalBattle.Open creates, or the hashes differ for
        // reasons unrelated to rendering.
        var info = GameCreateInfo.CreateSinglePlayer(Seed, 1001, 6, 4);
        (info.AutoAssignRoles, info.PlayerDatas[0].IsComputer) = (true, true);
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, frame);

        Assert.Equal(frame, context.FrameSynchr.CurrentFrame);
        var hash = StateHash.Of(context);
        context.Stop();
        context.Uninitialize();
        return hash;
    }
}
