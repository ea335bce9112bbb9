namespace Skirmish.Battle.Tests;

public class EntityAbnormityTests
{
    private readonly EntityAbnormity _states = new();

    [Fact]
    public void A_state_lasts_until_its_last_cause_is_gone()
    {
        var heard = new List<(EntityAbnormityType, bool)>();
        _states.AbnormityChangeDelg += (state, on) => heard.Add((state, on));

        _states.Add(EntityAbnormityType.ForbidMove);
        _states.Add(EntityAbnormityType.ForbidMove);
        _states.Remove(EntityAbnormityType.ForbidMove);
        Assert.True(_states.Check(EntityAbnormityType.ForbidMove));

        _states.Remove(EntityAbnormityType.ForbidMove);
        Assert.False(_states.Check(EntityAbnormityType.ForbidMove));
        Assert.Equal([(EntityAbnormityType.ForbidMove, true), (EntityAbnormityType.ForbidMove, false)], heard);
    }

    [Theory]
    [InlineData(EntityAbnormityType.ForbidMove, false, false, false)]
    [InlineData(EntityAbnormityType.ForbidMove, true, true, true)]
    [InlineData(EntityAbnormityType.PauseMove, false, true, false)]
    [InlineData(EntityAbnormityType.PauseMove, true, true, false)]
    public void Whoever_ignores_control_moves_unless_paused(
        EntityAbnormityType state, bool ignoresControl, bool canMove, bool canMoveItself)
    {
        _states.Add(state);
        if (ignoresControl)
            _states.Add(EntityAbnormityType.IgnoreCtrl);

        Assert.Equal(canMove, _states.CheckCanMove());
        Assert.Equal(canMoveItself, _states.CheckSelfCanMove());
    }
}
