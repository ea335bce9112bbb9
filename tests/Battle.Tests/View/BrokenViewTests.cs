/*
 * Plays the same ten-second battle twice, the second time with a view and a death callback that
 * throw, and compares the state hashes to show that presentation errors leave the simulation
 * untouched.
 */
using System.Reflection;

namespace Skirmish.Battle.Tests.View;

public class BrokenViewTests
{
    /// <summary>A picture in which nothing works.</summary>
    public class BrokenView : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? args) => throw new InvalidOperationException("The paint is wet.");
    }

    [Fact]
    public void A_battle_runs_alike_when_everything_that_shows_it_fails()
    {
        var unseen = Play();
        BattleHost.View = DispatchProxy.Create<IBattleView, BrokenView>();
        try
        {
            Assert.Equal(unseen, Play(context => context.UnitDeathCallback += (_, _) => throw new InvalidOperationException("No such face.")));
        }
        finally
        {
            // The view is static and outlives this test, so it is put back even when the assertion
            // fails.
            BattleHost.View = NoView.Instance;
        }
    }

    private static ulong Play(Action<GameContext>? watch = null)
    {
        using var battle = new WholeBattle(4) { MayFail = true };
        watch?.Invoke(battle.Context);
        battle.RunSeconds(2);
        WholeBattle.Kill(battle.Players[0], battle.Players[1]);
        battle.RunSeconds(8);
        return StateHash.Of(battle.Context);
    }
}
