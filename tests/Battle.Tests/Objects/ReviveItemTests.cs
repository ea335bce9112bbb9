/*
 * Runs the functions of an item in a real single-player battle to see that a dead team mate comes
 * back. The item is neither created nor picked up: its functions are taken from the resource and
 * executed with the user as both entities.
 */
namespace Skirmish.Battle.Tests;

public sealed class ReviveItemTests
{
    private const uint NightLawn = 1013, BreakfastAlarm = 703;

    [Fact]
    public void The_breakfast_alarm_revives_a_nearby_team_mate()
    {
        Localization.CreateInstance();
        using var errors = new LogErrors();

        var info = GameCreateInfo.CreateSinglePlayer(1, NightLawn, 4, 6);
        foreach (var player in info.PlayerDatas)
            player.IsComputer = false;
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, 50);
        // Keeps the team mate as a player, because the role entity is looked up again after the
        // death and after the revival.
        var (user, teamMate) = (context.PlayerMgr.PlayerList[0].RoleEntity!, context.PlayerMgr.PlayerList[1]);
        teamMate.RoleEntity!.Transform2D.Pos = user.Transform2D.Pos + Vector2d.Right.FixMul(3 * FixedMath.One);
        teamMate.RoleEntity.Unit!.GoDie(DeathReason.Hp, null);
        context.FrameSynchr.Advance(float.MaxValue, 50);
        // The pattern also accepts a player without an entity as dead.
        Assert.False(teamMate.RoleEntity is { Unit.IsAlive: true });

        FunctionManager.ExecFunction(ComBase.GetComMeta<ResItem>(BreakfastAlarm)!.Functions, context, user, user);
        context.FrameSynchr.Advance(float.MaxValue, 25);
        Assert.True(teamMate.RoleEntity is { Unit.IsAlive: true });
        context.Stop();
        context.Uninitialize();
    }
}
