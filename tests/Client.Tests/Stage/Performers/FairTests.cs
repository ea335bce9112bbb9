namespace Skirmish.Client.Tests.Performers;

/// <summary>The fair shows what no other battle does. It opens, everybody performs, and nobody complains.</summary>
public sealed class FairTests : SceneTest
{
    private const uint Fair = 1027;
    private const int Drawn = 60 * 30;

    private static IEnumerable<Type> Steps =>
        typeof(FunctionClip).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(FunctionClip)) && !type.IsAbstract);

    [Fact]
    public void Every_booth_performs()
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = LocalBattle.Open(5, Fair, demo: true);
        while (!battle.Running)
            Frames(1);
        var played = new HashSet<Type>();
        for (var i = 0; i < Drawn; i++)
        {
            Frames(1);
            played.UnionWith(Playing());
        }

        var idle = string.Join(' ', Steps.Except(played).Select(step => step.Name));
        Assert.True(idle == "", $"Nobody plays {idle}");
        Assert.InRange(GameStuff.GameContext!.FrameSynchr.CurrentFrame, 1000, int.MaxValue);

        // Many have a last word, but the battle is over.
        var shown = GameStuff.FrameShowEffectCnt;
        GameWorld.Instance.Unload();
        Assert.Equal(shown, GameStuff.FrameShowEffectCnt);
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
