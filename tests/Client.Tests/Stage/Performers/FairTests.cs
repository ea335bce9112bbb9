namespace Skirmish.Client.Tests.Performers;

/// <summary>The fair shows what no other battle does. It opens, everybody performs, and nobody complains.</summary>
public sealed class FairTests : SceneTest
{
    private const uint Fair = 20003;
    private const int Drawn = 60 * 30;

    private static IEnumerable<Type> Steps =>
        typeof(FunctionClip).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(FunctionClip)) && !type.IsAbstract);

    [Fact]
    public void Every_booth_performs()
    {
        var complaints = new List<string>();
        void Listen(LogEntry entry)
        {
            if (entry.Level >= LogLevel.Error)
                complaints.Add($"{entry.Text}\n{entry.StackTrace}");
        }

        GameObjectPoolMgr.CreateInstance();
        Log.Written += Listen;
        try
        {
            var battle = LocalBattle.Open(5, Fair, demo: true);
            while (!battle.Running)
                Frames(1);
            var played = new HashSet<Type>();
            for (var i = 0; i < Drawn; i++)
            {
                Frames(1);
                played.UnionWith(Playing());
            }

            Assert.True(complaints.Count == 0, string.Join("\n", complaints));
            var idle = string.Join(' ', Steps.Except(played).Select(step => step.Name));
            Assert.True(idle == "", $"Nobody plays {idle}");
            Assert.InRange(GameStuff.GameContext!.FrameSynchr.CurrentFrame, 1000, int.MaxValue);

            var shown = GameStuff.FrameShowEffectCnt;
            EngineObject.DestroyNow(battle.SceneNode);
            Assert.Equal(shown, GameStuff.FrameShowEffectCnt);
        }
        finally
        {
            Log.Written -= Listen;
        }
    }

    private static IEnumerable<Type> Playing() =>
        from sequence in GameStuff.GameContext!.FuncSeqMgr.Running
        from line in sequence.ClipLines
        from clip in line.ClipList
        where clip.State != FunctionClipState.Wait
        select clip.GetType();
}
