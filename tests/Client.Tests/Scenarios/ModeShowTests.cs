/*
 * Plays a local battle on each of four maps, from the hidden battle screen to the result screen.
 * The test waits for one phase after another by running frames, then forces a win instead of
 * fighting for it. Errors logged between constructor and Dispose collect in _errors, which must be
 * empty at the end and also explains a wait that failed.
 */
namespace Skirmish.Client.Tests.Scenarios;

/// <summary>Battles with something to show before them and after them, from the first look at the field to the result.</summary>
public sealed class ModeShowTests : SceneTest
{
    /// <summary>
    /// Limits each wait in frames, so a phase that never comes fails the test instead of hanging
    /// it.
    /// </summary>
    private const int Longest = 900;

    private readonly List<string> _errors = [];

    public ModeShowTests()
    {
        GameObjectPoolMgr.CreateInstance();
        Log.Written += Listen;
    }

    [Theory]
    [InlineData(1002)]
    [InlineData(1003)]
    [InlineData(1004)]
    [InlineData(1005)]
    public void A_battle_begins_with_a_look_around_and_ends_with_its_result(uint map)
    {
        var battle = LocalBattle.Open(5, map);
        Until(() => UIBattle.HasInstance && !UIBattle.IsVisable);
        Assert.False(GameStuff.GameContext!.Started);

        Until(() => battle.Running);
        Frames(2);
        Assert.True(UIBattle.IsVisable && UIBattle.Instance.Enabled && UIBattle.Instance.CtrlItemRoot.Active);
        var home = SceneUtility.LogicToScenePos(GameStuff.GameContext.Map.GetBornPointCenter(GameStuff.HostCamp)).Flat;
        Assert.InRange(Vector2.Distance(GameWorld.Instance.GameCamera.SceneNode.Position.Flat, home), 0, 6);

        Until(() => GameStuff.HostEntity != null);
        Win();
        Until(() => UIBattleEndWin.HasInstance);
        Assert.Empty(_errors);
    }

    public override void Dispose()
    {
        // The log outlives the test, so without this step it would keep calling a finished
        // instance.
        Log.Written -= Listen;
        GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    /// <summary>
    /// Needs a host entity in the score modes, which is why the caller waits for one first. A mode
    /// with a control area is won by full occupation, where a camp's entry lies at its number minus
    /// one.
    /// </summary>
    private static void Win()
    {
        if (GameStuff.GameContext is CtrlAreaModeContext { CtrlArea: { } area })
            area.CampInfos[GameStuff.HostCamp - 1].OccupyRatio = FixedMath.One;
        else
            ((IScoreMonitor)GameStuff.GameContext!).ChangeCampScore(3, GameStuff.HostEntity!);
    }

    private void Until(Func<bool> done)
    {
        for (var i = 0; i < Longest && !done(); i++)
            Frames(1);
        // Asks once more, so a condition met in the last allowed frame still counts.
        Assert.True(done(), string.Join("\n", _errors));
    }

    private void Listen(LogEntry entry) => _errors.Add(entry.Text + entry.StackTrace);
}
