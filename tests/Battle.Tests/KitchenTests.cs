namespace Skirmish.Battle.Tests;

/// <summary>What there is to use on the Kitchen Table.</summary>
public sealed class KitchenTests : IDisposable
{
    private const uint Kitchen = 1026, Bun = 301, Slow = 9001;
    private const long One = FixedMath.One;

    private readonly Troubles _troubles = new();
    private readonly GameContext _context;
    private readonly Entity[] _heroes;

    public KitchenTests()
    {
        Localization.CreateInstance();
        var info = GameCreateInfo.CreateSinglePlayer(3, Kitchen, 6, 6);
        foreach (var player in info.PlayerDatas)
            player.IsComputer = false;
        _context = GameContext.Create(info.MapConfig.Mode);
        _context.Initialize(info);
        _context.Start();
        RunSeconds(12);
        _heroes = [.. _context.PlayerMgr.PlayerList.OrderBy(player => player.CampId).Select(player => player.RoleEntity!)];
    }

    public void Dispose()
    {
        _context.Stop();
        _context.Uninitialize();
        _troubles.Dispose();
    }

    [Fact]
    public void Whoever_stands_on_the_button_lets_the_kettle_whistle_at_his_opponents()
    {
        var (friend, opponent) = (_heroes[1], _heroes[^1]);
        Put(friend, 12, 12);
        Put(opponent, 13, 12);
        RunSeconds(1);
        Assert.False(opponent.Buff.HasBuff(Slow));

        Put(_heroes[0], 9, 10);
        _context.FrameSynchr.Advance(float.MaxValue, 5);
        Assert.Equal((false, true), (friend.Buff.HasBuff(Slow), opponent.Buff.HasBuff(Slow)));

        // Until the kettle has boiled again.
        RunSeconds(7);
        Assert.False(opponent.Buff.HasBuff(Slow));
        Put(opponent, 13, 12);
        RunSeconds(2);
        Assert.True(opponent.Buff.HasBuff(Slow));
    }

    [Fact]
    public void Belts_run_towards_the_other_home_and_ovens_bake()
    {
        var (upper, lower) = (_heroes[0], _heroes[^1]);
        Put(upper, 12, 15);
        Put(lower, 18, 4);
        RunSeconds(2);
        Assert.InRange(upper.Transform2D.Pos.x, 14 * One, 17 * One);
        Assert.InRange(lower.Transform2D.Pos.x, 14 * One, 17 * One);

        RunSeconds(10);
        Assert.Contains(_context.EntityMgr.EntityList, entity => entity.ResID == Bun && !entity.Destroyed);
    }

    /// <summary>In the middle of a cell.</summary>
    private static void Put(Entity hero, int x, int y) => hero.Transform2D.Pos = new(x * One + One / 2, y * One + One / 2);

    private void RunSeconds(int seconds) => _context.FrameSynchr.Advance(float.MaxValue, seconds * 1000 / _context.FrameSynchr.MsPerFrame);
}
