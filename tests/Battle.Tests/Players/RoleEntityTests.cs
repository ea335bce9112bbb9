/*
 * Checks in a battle with one player what happens to the position, the death and the control when
 * entities are replaced. RoleEntity is the fighter of the player, and CtrlEntity is what they
 * currently control. Both differ while a temporary entity such as the ghost is active. The
 * constructor defines the additional entities and runs the battle for two seconds before each
 * test.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The state that a player keeps when they change their role or revive.</summary>
public sealed class RoleEntityTests : IDisposable
{
    private const uint OtherFighter = 902;
    private const uint Ghost = 903;

    private readonly WholeBattle _battle = new(1);
    private readonly BattlePlayer _player;

    public RoleEntityTests()
    {
        // Only the fighter has a ComPlayerUnit and is used as a role. The ghost can just move and
        // is only created as a temporary entity.
        Define(
            OtherFighter,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(new ResMetaPhysics2D { Mask = PhysicsLayer.Unit }),
            Com<ComMovement>(),
            Com<ComPlayerUnit>());
        Define(Ghost, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComMovement>());
        _player = _battle.Players[0];
        _battle.RunSeconds(2);
    }

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void A_new_role_appears_at_the_position_of_the_old_one()
    {
        var old = _player.RoleEntity!;
        old.Transform2D.Pos = new Vector2d(9 * FixedMath.One, 7 * FixedMath.One);
        _player.ChangeRole(OtherFighter);

        Assert.Equal(OtherFighter, _player.CtrlEntity!.ResID);
        Assert.Equal(old.Transform2D.Pos, _player.CtrlEntity.Transform2D.Pos);
        Assert.True(old.Destroyed);
    }

    [Fact]
    public void A_dead_player_who_changes_the_role_stays_dead_until_the_revival_time()
    {
        WholeBattle.Kill(_player, null);
        _battle.RunSeconds(2);
        // The time is read before the role changes, so that a revival time that starts again with
        // the new role is noticed.
        var reviveMs = _battle.Context.GetPlayerReviveTimeMs(_player.ID);
        _player.ChangeRole(OtherFighter);

        Assert.Equal(UnitState.DieEnd, _player.RoleEntity!.Unit!.UnitState);
        Assert.Equal(reviveMs, _battle.Context.GetPlayerReviveTimeMs(_player.ID));
        // A frame takes 40 ms, so 8000 remaining milliseconds would be 200 frames.
        _battle.Run((int)(reviveMs - _battle.Context.FrameSynchr.CurrentTimeMs) / 40);
        Assert.True(_player.RoleEntity.Unit.IsAlive);
    }

    [Fact]
    public void A_player_whose_role_entity_was_destroyed_does_not_control_the_entity_that_reuses_its_object()
    {
        _player.RoleEntity!.DestroySelf();
        // The destroyed entity is cleaned up in this frame. The next one that is created can then
        // get the same object, and the player must not hold on to it.
        _battle.Run(1);
        _battle.Context.EntityMgr.CreateEntity(new() { ResId = OtherFighter });
        Assert.Equal((null, null), (_player.RoleEntity, _player.CtrlEntity));
    }

    [Fact]
    public void A_role_does_not_move_while_its_player_controls_another_entity()
    {
        var role = _player.RoleEntity!;
        // The direction remains set during the whole test. The role would move on if it still
        // followed the player's input after the ghost appeared.
        _player.MoveDirection = Vector2d.One;
        _battle.RunSeconds(1);
        var pos = role.Transform2D.Pos;
        _player.CreateTmpEntity(Ghost, pos, 0, false);
        _battle.RunSeconds(1);

        Assert.Equal(pos, role.Transform2D.Pos);
    }

    [Fact]
    public void A_player_revives_at_the_position_of_their_ghost_and_no_longer_controls_it()
    {
        WholeBattle.Kill(_player, null);
        _battle.RunSeconds(2);
        var ghost = _player.CreateTmpEntity(Ghost, Vector2d.One, 0, false)!;
        Assert.Same(ghost, _player.CtrlEntity);

        var pos = new Vector2d(9 * FixedMath.One, 7 * FixedMath.One);
        // A second call for the same resource moves the existing ghost instead of creating
        // another. The player must therefore revive at the new position and not at the first one.
        Assert.Same(ghost, _player.CreateTmpEntity(Ghost, pos, 0, false));
        _player.Revive();

        Assert.Equal(pos, _player.RoleEntity!.Transform2D.Pos);
        Assert.Same(_player.RoleEntity, _player.CtrlEntity);
    }
}
