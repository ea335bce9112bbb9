/*
 * Checks that EntityAbnormity counts how often a state was added, and how its states combine into
 * the two answers on movement. Each case works on its own instance, without a battle.
 */
namespace Skirmish.Battle.Tests;

public class EntityAbnormityTests
{
    private readonly EntityAbnormity _states = new();

    [Fact]
    public void An_abnormity_ends_when_it_was_removed_as_often_as_added()
    {
        var events = new List<(EntityAbnormityType, bool)>();
        _states.AbnormityChangeDelg += (state, on) => events.Add((state, on));

        _states.Add(EntityAbnormityType.ForbidMove);
        _states.Add(EntityAbnormityType.ForbidMove);
        _states.Remove(EntityAbnormityType.ForbidMove);
        Assert.True(_states.Check(EntityAbnormityType.ForbidMove));

        // The count goes 1, 2, 1, 0. The state holds until it reaches 0, and the event fires just
        // for the steps from 0 to 1 and from 1 to 0, so two adds and two removes give two events.
        _states.Remove(EntityAbnormityType.ForbidMove);
        Assert.False(_states.Check(EntityAbnormityType.ForbidMove));
        Assert.Equal([(EntityAbnormityType.ForbidMove, true), (EntityAbnormityType.ForbidMove, false)], events);
    }

    [Theory]
    [InlineData(EntityAbnormityType.ForbidMove, false, false, false)]
    [InlineData(EntityAbnormityType.ForbidMove, true, true, true)]
    [InlineData(EntityAbnormityType.PauseMove, false, true, false)]
    [InlineData(EntityAbnormityType.PauseMove, true, true, false)]
    public void IgnoreCtrl_overrides_ForbidMove_but_not_PauseMove(
        EntityAbnormityType state, bool ignoresControl, bool canMove, bool canMoveItself)
    {
        _states.Add(state);
        if (ignoresControl)
            _states.Add(EntityAbnormityType.IgnoreCtrl);

        // CheckCanMove covers movement in general and CheckSelfCanMove the entity's own movement.
        // PauseMove blocks just the latter, and IgnoreCtrl does not lift it, whereas ForbidMove
        // blocks both until IgnoreCtrl is added.
        Assert.Equal(canMove, _states.CheckCanMove());
        Assert.Equal(canMoveItself, _states.CheckSelfCanMove());
    }
}
