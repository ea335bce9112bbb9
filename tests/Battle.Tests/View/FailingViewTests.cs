/*
 * Runs one scripted battle with the current view and again with a proxy that throws on every call
 * plus a throwing death callback, then requires equal state hashes, so errors in display code
 * cannot alter the simulation.
 */
using System.Reflection;

namespace Skirmish.Battle.Tests.View;

public class FailingViewTests
{
    /// <summary>A view whose methods all throw exceptions.</summary>
    public class FailingView : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? args) =>
            throw new InvalidOperationException("The view fails on purpose.");
    }

    [Fact]
    public void Exceptions_in_the_view_do_not_change_the_battle()
    {
        var expected = Play();
        BattleHost.View = DispatchProxy.Create<IBattleView, FailingView>();
        try
        {
            Assert.Equal(expected, Play(context =>
                context.UnitDeathCallback += (_, _) => throw new InvalidOperationException("The callback fails on purpose.")));
        }
        finally
        {
            BattleHost.View = NoView.Instance;
        }
    }

    private static ulong Play(Action<GameContext>? setUp = null)
    {
        using var battle = new WholeBattle(4) { ExpectsErrors = true };
        setUp?.Invoke(battle.Context);
        battle.RunSeconds(2);
        // The kill comes in the middle of the battle so that the throwing callback fires and eight
        // seconds remain for a difference to reach the hash.
        WholeBattle.Kill(battle.Players[0], battle.Players[1]);
        battle.RunSeconds(8);
        return StateHash.Of(battle.Context);
    }
}
