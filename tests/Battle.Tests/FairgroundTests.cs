namespace Skirmish.Battle.Tests;

/// <summary>Evenings at the fair, which show what no other battle does: everybody appears and does his trick.</summary>
public sealed class FairgroundTests
{
    private const uint Fair = 1027, RolyPoly = 976, HotPlate = 971, Ninepin = 980;
    private const int Seconds = 175;

    // Who comes near which stall is left to chance.
    private const int Evenings = 4;

    private static readonly uint[] Performers = [.. Ids(954, 979)];

    /// <summary>From the costume trunk, and the copycat's own.</summary>
    private static readonly uint[] Tricks = [.. Ids(971, 976), .. Ids(978, 982)];

    private readonly HashSet<uint> _seen = [];
    private readonly HashSet<uint> _cast = [];
    private readonly HashSet<bool> _hot = [];
    private int _temper;

    [Fact]
    public void Everybody_performs()
    {
        Localization.CreateInstance();
        for (uint seed = 1; seed <= Evenings; seed++)
            Play(seed);

        Assert.Empty(Performers.Where(id => ResMetaManager<EntityRes>.Instance.GetRes(id) != null).Except(_seen));
        Assert.Empty(Tricks.Except(_cast));
        Assert.Equal(2, _hot.Count);
        Assert.True(_temper > 1);
    }

    [Theory]
    [InlineData(true, 973)]
    [InlineData(false, 977)]
    public void Ninepins_find_whoever_is_near_and_are_no_larger_than_coconuts(bool inCostume, uint ninepins)
    {
        const uint Costume = 970;
        using var map = new PlayedMap(Fair);
        var hero = map.Heroes[0];
        PlayedMap.Put(hero, 4, 8);
        PlayedMap.Put(map.Heroes[^1], 8, 8);
        var caster = inCostume ? hero : CreateCopycat(map, hero);
        if (inCostume)
            hero.Buff.AddBuff(Costume, 0, hero, 1, 0);
        map.Run(2);
        var trick = caster.Skill!.GetSkillById(ninepins)!;
        trick.ResetState(enterCd: false);
        trick.TryCastSkill(Vector2d.Zero, 0);
        map.Run(5);
        Assert.InRange(Assert.Single(map.Those(Ninepin)).Transform2D.Scale, FixedMath.One * 99 / 100, FixedMath.One * 101 / 100);
    }

    [Fact]
    public void The_copycat_goes_on_throwing_ninepins_at_whoever_is_near()
    {
        using var map = new PlayedMap(Fair);
        var hero = map.Heroes[0];
        PlayedMap.Put(hero, 4, 8);
        PlayedMap.Put(map.Heroes[^1], 6, 8);
        CreateCopycat(map, hero);
        var thrown = new HashSet<Entity>();
        for (var i = 0; i < 250; i++)
        {
            map.Run(1);
            thrown.UnionWith(map.Those(Ninepin));
        }
        Assert.True(thrown.Count > 1);
    }

    [Fact]
    public void The_second_press_of_the_conjuring_trick_waits_until_its_player_has_buttons()
    {
        const uint Trick = 951;
        using var map = new PlayedMap(Fair);
        var hero = map.Heroes[0];
        var trick = hero.Skill!.AddSkill(Trick, useSkin: false)!;
        trick.TryCastSkill(Vector2d.Zero, 0);
        var (led, again) = (0, 0);
        for (var i = 0; i < 150; i++)
        {
            map.Run(1);
            var leadsMouse = hero.OwnerPlayer!.CtrlEntity != hero;
            var waits = trick is { State: SkillState.Using, CurrentInputType: not CastType.None };
            Assert.False(leadsMouse && waits);
            led += leadsMouse ? 1 : 0;
            again += waits ? 1 : 0;
        }
        Assert.True(led > 25 && again > 25, $"{led} {again}");
    }

    private static Entity CreateCopycat(PlayedMap map, Entity master)
    {
        const uint Copycat = 978;
        return map.Context.EntityMgr.CreateEntity(
            new() { ResId = Copycat, Pos = master.Transform2D.Pos, CampId = master.CampId, OwnerPlayer = master.OwnerPlayer, Owner = master })!;
    }

    private void Play(uint seed)
    {
        var info = GameCreateInfo.CreateSinglePlayer(seed, Fair, 6, 6);
        foreach (var player in info.PlayerDatas)
            player.IsComputer = true;
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        for (var i = 0; i < Seconds * 1000 / context.FrameSynchr.MsPerFrame; i++)
        {
            context.FrameSynchr.Advance(float.MaxValue, 1);
            foreach (var player in context.PlayerMgr.PlayerList)
                new CommandProp { PlayerID = player.ID }.Exec(context);
            foreach (var entity in context.EntityMgr.EntityList.Where(entity => !entity.Destroyed))
                Watch(entity);
        }
        context.Stop();
        context.Uninitialize();
    }

    private void Watch(Entity entity)
    {
        _seen.Add(entity.ResID);
        if (entity.ResID == HotPlate)
            _hot.Add(entity.GetComponent<ComArea>()!.Enabled);
        if (entity.ResID == RolyPoly)
            _temper = Math.Max(_temper, entity.Upgrade!.Level);
        foreach (var skill in entity.Skill?.Skills ?? [])
        {
            if (skill.State is SkillState.Using or SkillState.Cooldown)
                _cast.Add(skill.Res.ResId);
        }
    }

    private static IEnumerable<uint> Ids(uint first, uint last) => Enumerable.Range((int)first, (int)(last - first) + 1).Select(id => (uint)id);
}
