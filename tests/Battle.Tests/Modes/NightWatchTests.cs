/*
 * Plays the Lawn map with one fighter and monsters that the tests create themselves. The
 * constructor holds back the map's own start, then makes the fighter passive and very durable and
 * counts the hits it takes in _hits. Each test puts a monster 4 units beside the fighter, runs the
 * map and checks hits, buffs or the objects left behind.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The monsters of the Night Watch. Each one meets a single player who does not fight back.</summary>
public sealed class NightWatchTests : IDisposable
{
    private const uint Lawn = 1013;
    /// <summary>
    /// Slime is the id of an entity and the others are ids of buffs. Buffs and monsters are
    /// numbered separately: 544 is a buff here and also a monster in the test data.
    /// </summary>
    private const uint Slowed = 9001, Chosen = 544, Wrapped = 545, InTheShell = 546, Slime = 547;
    private const int LongDelayMs = 60_000_000;

    private readonly PlayedMap _map;
    private readonly Entity _fighter;
    private int _hits;

    public NightWatchTests()
    {
        Localization.CreateInstance();
        var mode = GameConfig.Instance.DefenseMode;
        var delay = mode.StartDelayMs;
        // The delay of 1000 minutes only has to be in place while the map is built. It belongs to
        // the shared configuration, so the old value is put back afterwards.
        mode.StartDelayMs = LongDelayMs;
        // With more players, monsters would choose one of them at random.
        _map = new(Lawn, players: 1);
        mode.StartDelayMs = delay;

        _fighter = _map.Fighters[0];
        _fighter.Abnormity.Add(EntityAbnormityType.ForbidAttack);
        _fighter.Attr.ChangeAttr(AttrType.MaxHp, AttrParam.Mul1, 100 * FixedMath.One, null, false);
        // Health is filled up to the raised maximum so that the fighter outlives the attacks.
        _fighter.Unit!.HpAttr.SetBaseValue(_fighter.Unit.HpAttr.MaxValue, null);
        _fighter.Unit.SufferCallback += (Entity _, Entity? _, ref AttackInfo _) => _hits++;
        PlayedMap.MoveTo(_fighter, 10, 5.5);
    }

    public void Dispose() => _map.Dispose();

    [Theory]
    [InlineData(540), InlineData(541), InlineData(542), InlineData(543, Chosen)]
    [InlineData(544), InlineData(545, Wrapped), InlineData(546), InlineData(549)]
    public void Each_monster_attacks_a_standing_player_and_gives_its_buff(uint resId, uint buff = 0)
    {
        // Monsters without an expected buff pass this part from the start.
        var hadBuff = buff == 0;
        CreateMonster(resId);
        for (var i = 0; i < 16; i++)
        {
            _map.RunSeconds(0.5);
            // A buff may end before the 8 seconds are over, so it is looked for every half second.
            hadBuff |= _fighter.Buff.HasBuff(buff);
        }
        Assert.InRange(_hits, 3, 12);
        Assert.True(hadBuff);
    }

    [Fact]
    public void A_snail_leaves_slime_that_slows_players_and_hides_when_it_is_hurt()
    {
        var snail = CreateMonster(546);
        _map.RunSeconds(2);
        _fighter.Transform2D.Pos = _map.FindAll(Slime)[^1].Transform2D.Pos;
        _map.Run(5);
        Assert.True(_fighter.Buff.HasBuff(Slowed));

        snail.Unit!.HpAttr.SetBaseValue(snail.Unit.HpAttr.MaxValue / 3, null);
        _map.RunSeconds(1);
        Assert.True(snail.Buff.HasBuff(InTheShell));
    }

    [Fact]
    public void Dead_maize_hits_a_nearby_player_once()
    {
        var maize = CreateMonster(549);
        _map.RunSeconds(1);
        maize.Unit!.GoDie(DeathReason.Hp, _fighter);
        // Only hits after the death count, so attacks of the living maize do not matter.
        _hits = 0;
        _map.RunSeconds(2);
        Assert.Equal(1, _hits);
    }

    private Entity CreateMonster(uint resId) => _map.Context.EntityMgr.CreateEntity(new()
    {
        ResId = resId, CampId = 2, Pos = _fighter.Transform2D.Pos + new Vector2d(4 * FixedMath.One, 0),
    })!;
}
