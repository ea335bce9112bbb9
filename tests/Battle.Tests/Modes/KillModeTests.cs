/*
 * Tests scoring and the end of a battle in kill mode, using four players and a time limit of 20
 * seconds. The tests run the battle for a while, cause deaths through Kill, which takes the victim
 * first and the killer second, and then read camp scores, bounties and the winner from the mode.
 */
using static Skirmish.Battle.Tests.WholeBattle;

namespace Skirmish.Battle.Tests;

public class KillModeTests : IDisposable
{
    private readonly WholeBattle _battle = new(4, info => info.MapConfig.GameTimeSec = 20);

    private KillModeContext Mode => (KillModeContext)_battle.Context;

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_kill_scores_the_bounty_of_the_victim_and_increases_that_of_the_killer()
    {
        var (a, b) = (_battle.Players[0], _battle.Players[1]);
        _battle.RunSeconds(2);
        Kill(b, a);
        Assert.Equal((1, 0, 2, 1), (Mode.GetCampScore(1), Mode.GetCampScore(2), a.ModeScore, b.ModeScore));

        // The bounty of 2 that a had built up goes to camp 2, and a falls back to 1.
        Kill(a, _battle.Players[3]);
        Assert.Equal((1, 2, 1, 2), (Mode.GetCampScore(1), Mode.GetCampScore(2), a.ModeScore, _battle.Players[3].ModeScore));
    }

    [Fact]
    public void A_death_without_a_killer_scores_nothing()
    {
        _battle.RunSeconds(2);
        Kill(_battle.Players[0], null);
        Assert.Equal((0, 0, 1), (Mode.GetCampScore(1), Mode.GetCampScore(2), _battle.Players[0].ModeScore));
    }

    [Theory]
    [InlineData(5, 20, 1)]
    [InlineData(30, 30, 1)]
    [InlineData(100, 80, 0)]
    public void A_lead_wins_at_the_time_limit_or_during_the_extra_time_and_otherwise_nobody_wins(int killSec, int endSec, int winner)
    {
        var endMs = 0L;
        Mode.FinishCallback += () => endMs = Mode.FrameSynchr.CurrentTimeMs;

        _battle.RunSeconds(killSec - 1);
        // A second has 25 frames, so the kill comes one frame before killSec and can end the extra
        // time exactly at killSec. In the last case the battle is already over at 80 seconds.
        _battle.Run(24);
        if (!Mode.Finished)
            Kill(_battle.Players[1], _battle.Players[0]);
        _battle.RunSeconds(100 - killSec);

        Assert.Equal((endSec * 1000, (uint)winner), (endMs, Mode.GetWinCamp()));
    }

    [Fact]
    public void A_battle_without_a_time_limit_has_no_extra_time()
    {
        // Zero has to mean no limit: taken literally, it would have passed after two seconds.
        Mode.CreateInfo.MapConfig.GameTimeSec = 0;
        _battle.RunSeconds(2);
        Assert.False(Mode.IsOverTime);
    }
}
