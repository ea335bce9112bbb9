namespace Skirmish.Client.Tests.Performers;

/// <summary>The fair is a map with everything that no other battle uses. All of it must run without errors.</summary>
public sealed class FairTests : SceneTest
{
    private const uint Fair = 1027;

    // The duration varies, because the acts are chosen at random.
    private const int MinFrames = 60 * 30;
    private const int MaxFrames = 60 * 120;

    private static IEnumerable<Type> Steps =>
        typeof(FunctionClip).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(FunctionClip)) && !type.IsAbstract);

    [Fact]
    public void Everything_at_the_fair_works()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, Fair, demo: true);
        while (!battle.Running)
            Frames(1);
        var missing = Steps.ToHashSet();
        for (var i = 0; i < MinFrames || (i < MaxFrames && missing.Count > 0); i++)
        {
            Frames(1);
            missing.ExceptWith(Playing());
        }

        Assert.True(missing.Count == 0, $"Not played: {string.Join(' ', missing.Select(step => step.Name))}");
        Assert.InRange(GameStuff.GameContext!.FrameSynchr.CurrentFrame, 1000, int.MaxValue);

        // Some effects are shown when their entity is removed, but not after the end of the battle.
        var effectCount = GameStuff.FrameShowEffectCnt;
        GameWorld.Instance.Unload();
        Assert.Equal(effectCount, GameStuff.FrameShowEffectCnt);
    }

    public override void Dispose()
    {
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    private static IEnumerable<Type> Playing() =>
        from sequence in GameStuff.GameContext!.FuncSeqMgr.Running
        from line in sequence.ClipLines
        from clip in line.ClipList
        where clip.State != FunctionClipState.Wait
        select clip.GetType();
}
