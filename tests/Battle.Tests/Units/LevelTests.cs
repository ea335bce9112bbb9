/*
 * Checks the components that raise a unit's level through experience, kills, deaths, time or an
 * owner. CreateUnit defines a fighter with the component under test, and AddBonuses gives it
 * effects that show the level from outside: more maximum health and entries in FnLog. Tests that
 * create another Fighter must call CreateUnit first, since it registers the definition.
 */
namespace Skirmish.Battle.Tests;

public sealed class LevelTests : BattleFixture
{
    private const uint Fighter = 900341;
    private const uint Pet = 900342;
    private const long One = FixedMath.One;

    /// <summary>
    /// The log is static, so entries of earlier tests would otherwise remain.
    /// </summary>
    public LevelTests() => FnLog.Entries.Clear();

    /// <summary>The second level needs 100 experience, and the third one 200 more.</summary>
    [Theory]
    [InlineData(50, 1, 500_000, "")]
    [InlineData(250, 2, 750_000, "any")]
    [InlineData(300, 3, 1_000_000, "any any third")]
    [InlineData(999, 3, 1_000_000, "any any third")]
    public void Experience_raises_the_level(long exp, int level, long ratio, string functions)
    {
        var levels = (ComExpUpgrade)CreateUnit<ComExpUpgrade>(new ResExpUpgrade { ExpSteps = [100 * One, 200 * One] });
        levels.Modifiers += (Entity? _, ref long gain) => gain *= 2;
        // The modifier doubles the gain, so half of it is added. With 250 points, 100 pay for
        // level 2 and the other 150 are 75 % of the next 200. At the last level the ratio stays
        // full, and surplus experience is ignored. One call can raise several levels, and the
        // functions run for each of them.
        levels.AddExp(exp * One / 2, null);

        Assert.Equal((level, ratio), (levels.Level, levels.LevelExpRatio));
        Assert.Equal(functions, string.Join(' ', FnLog.Entries.Select(entry => entry.Name)));
        Assert.Equal((10 + level - 1) * One, levels.Entity.Attr.GetAttrValue(AttrType.MaxHp));
    }

    [Fact]
    public void Kills_raise_the_level_until_the_next_revival()
    {
        var levels = CreateUnit<ComKillUpgrade>(new ResKillUpgrade { MaxLvl = 3 });
        // Five kills would lead to level 6, but MaxLvl stops at 3. The victims are copies of the
        // same fighter in the other camp.
        for (var i = 0; i < 5; i++)
            Create(Fighter, camp: 2).Unit!.GoDie(DeathReason.Logic, levels.Entity);
        Assert.Equal((3, 12 * One), (levels.Level, levels.Entity.Attr.GetAttrValue(AttrType.MaxHp)));

        levels.Entity.Unit!.GoDie(DeathReason.Logic, null);
        levels.Entity.Unit.Revive(One);
        Assert.Equal((1, 10 * One), (levels.Level, levels.Entity.Attr.GetAttrValue(AttrType.MaxHp)));
    }

    [Fact]
    public void Deaths_raise_the_level_permanently()
    {
        var levels = CreateUnit<ComDeathUpgrade>(new ResDeathUpgrade { MaxLvl = 5 });
        for (var i = 0; i < 2; i++)
        {
            levels.Entity.Unit!.GoDie(DeathReason.Logic, null);
            levels.Entity.Unit.Revive(One);
        }

        Assert.Equal(3, levels.Level);
    }

    [Theory]
    [InlineData(true, false, new[] { 1, 2, 3, 3 })]
    [InlineData(true, true, new[] { 2, 3, 3, 3 })]
    [InlineData(false, true, new[] { 1, 1, 1, 1 })]
    public void Time_raises_the_level(bool auto, bool global, int[] expected)
    {
        // These 20 frames count only for global time. A level takes 25 frames, so after 24 more
        // the unit's own time is still in level 1, while global time is at 44 frames and level 2.
        // Without AutoUpgrade the level does not change.
        Run(20);
        var levels = CreateUnit<ComTimeUpgrade>(new ResTimeUpgrade
        {
            MaxLvl = 3, UpgradeItvlMs = 1000, AutoUpgrade = auto, GlobalTime = global,
        });
        var actual = new List<int>();
        foreach (var frames in (int[])[24, 25, 25, 25])
        {
            Run(frames);
            actual.Add(levels.Level);
        }

        Assert.Equal(expected, actual);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 4)]
    public void An_owned_entity_gets_the_level_of_its_owner_once_or_continuously(bool sync, int level)
    {
        var fighter = CreateUnit<ComDeathUpgrade>(new ResDeathUpgrade { MaxLvl = 5 });
        fighter.Level = 2;
        Define(Pet, Com<ComTransform2D>(), Com<ComDerivedUpgrade>(AddBonuses(new ResDerivedUpgrade { Sync = sync })));
        var pet = Context.EntityMgr.CreateEntity(new() { ResId = Pet, Owner = fighter.Entity })!;
        var maxHp = pet.Attr.GetAttr(AttrType.MaxHp, true)!;
        // The pet was created at its owner's level 2. This later change reaches it only with Sync.
        fighter.Level = 4;

        Assert.Equal(level, pet.GetComponent<ComDerivedUpgrade>()!.Level);
        // The pet has no ComGameUnit that would give it base health, so the test reads the bonus
        // ratio, which is a tenth for each level above the first.
        Assert.Equal((level - 1) * One / 10, maxHp.GetParamValue(AttrParam.AddRatio1));
    }

    /// <summary>Creates a unit with 10 hit points, and one more for each level.</summary>
    private ComUpgrade CreateUnit<T>(ResUpgrade meta)
        where T : ComUpgrade
    {
        // The unit must stay after its death, because tests revive it.
        Define(
            Fighter, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 10 * One, DestroyOnDead = false }), Com<T>(AddBonuses(meta)));
        return Create(Fighter).Upgrade!;
    }

    private static ResUpgrade AddBonuses(ResUpgrade meta)
    {
        // A tenth of 10 hit points is one point per level. The function "any" runs at each new
        // level, and "third" only at level 3, after it. The passed object itself is changed and
        // returned.
        meta.LevelAttrAdditions = [new() { AttrType = AttrType.MaxHp, IncRatio = One / 10 }];
        meta.CommFn = [Fn<FnLog>(new FnLogMeta { Name = "any" })];
        meta.UpgradeFns = [new() { Level = 3, Funcs = [Fn<FnLog>(new FnLogMeta { Name = "third" })] }];
        return meta;
    }
}
