/*
 * Plays a battle on a map from the tables and checks that the functions of an item bring a dead
 * team mate back. The test advances frames until the roles exist, kills one next to the other,
 * runs the item's functions directly with the waker as both entities, and advances again to let
 * them work.
 */
namespace Skirmish.Battle.Tests;

public sealed class WakingTests
{
    private const uint NightLawn = 1013, BreakfastAlarm = 703, TornHeart = 530;

    [Fact]
    public void The_breakfast_alarm_wakes_a_friend_who_dozed_off_nearby()
    {
        Localization.CreateInstance();
        using var errors = new Troubles();

        // Other tests leave rules of their own behind.
        GameConfig.Instance.DefenseMode.DyingPlayerResId = TornHeart;
        var info = GameCreateInfo.CreateSinglePlayer(1, NightLawn, 4, 6);
        foreach (var player in info.PlayerDatas)
            player.IsComputer = false;
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        context.FrameSynchr.Advance(float.MaxValue, 50);
        var (waker, sleeper) = (context.PlayerMgr.PlayerList[0].RoleEntity!, context.PlayerMgr.PlayerList[1]);
        sleeper.RoleEntity!.Transform2D.Pos = waker.Transform2D.Pos + Vector2d.Right.FixMul(3 * FixedMath.One);
        sleeper.RoleEntity.Unit!.GoDie(DeathReason.Hp, null);
        context.FrameSynchr.Advance(float.MaxValue, 50);
        // The pattern also fails to match when there is no role entity or unit, so it covers a
        // role that is gone as well as a dead one. The entity is read again from the player each
        // time, as it may be replaced.
        Assert.False(sleeper.RoleEntity is { Unit.IsAlive: true });

        FunctionManager.ExecFunction(ComBase.GetComMeta<ResItem>(BreakfastAlarm)!.Functions, context, waker, waker);
        context.FrameSynchr.Advance(float.MaxValue, 25);
        Assert.True(sleeper.RoleEntity is { Unit.IsAlive: true });
        context.Stop();
        context.Uninitialize();
    }
}
