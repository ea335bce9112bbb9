namespace Skirmish.Battle.Tests;

/// <summary>Clips that find entities and bring them into order.</summary>
public sealed class SearchClipTests : ClipFixture
{
    [Fact]
    public void Of_too_many_some_are_picked_each_with_one_draw_over_all_of_them()
    {
        var found = Crowd(5);
        var expected = found.ToList();
        var random = new FastRandom();
        random.InitSeed(Context.Random.CurrentSeed);
        for (var i = 0; i < 3; i++)
        {
            var j = random.NextInt(5);
            (expected[i], expected[j]) = (expected[j], expected[i]);
        }

        Search(3);
        Assert.Equal(expected.Take(3), Slots(4, 3));
        Assert.Equal((3, random.CurrentSeed), (Param.GetLong(0), Context.Random.CurrentSeed));
    }

    [Fact]
    public void Of_few_all_are_found_without_a_draw_and_the_other_slots_are_emptied()
    {
        var found = Crowd(2);
        Param.SetEntity(6, Owner);
        var seed = Context.Random.CurrentSeed;
        Search(3);
        Assert.Equal([found[0], found[1], null], Slots(4, 3));
        Assert.Equal((2, seed), (Param.GetLong(0), Context.Random.CurrentSeed));
    }

    [Theory]
    [InlineData(true, true, 2)]
    [InlineData(false, true, 3)]
    [InlineData(false, false, 4)]
    public void Who_cannot_be_touched_or_chosen_is_left_out_on_demand(bool collision, bool selection, long count)
    {
        var found = Crowd(4);
        found[1]!.Abnormity.Add(EntityAbnormityType.IgnoreCollision);
        found[2]!.Abnormity.Add(EntityAbnormityType.ForbidSelection);
        Search(9, collision, selection);
        Assert.Equal(count, Param.GetLong(0));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(4, 0)]
    [InlineData(6, 0)]
    public void A_ring_is_as_wide_as_it_says(long radius, long count)
    {
        Play(Clip<FcSearchEntityInAnnulus>(new FcSearchEntityInAnnulusMeta
        {
            Radius = Length(radius * One), AnnulusWidth = Length(One), Mask = PhysicsLayer.Unit, CntStoreIndex = 0,
        }));
        Assert.Equal(count, Param.GetLong(0));
    }

    [Theory]
    [InlineData(true, "BAC-")]
    [InlineData(false, "-ACB")]
    public void Equal_ones_keep_their_order_and_nobody_is_farthest(bool upward, string expected)
    {
        SetRun(('A', 3), ('-', 0), ('B', 1), ('C', 3));
        Play(Clip<FcEntityDistSort>(new FcEntityDistSortMeta { Cnt = Number(4), Asc = upward }));
        Assert.Equal(expected, ReadRun(4));
    }

    [Theory]
    [InlineData(false, "BAC")]
    [InlineData(true, "ACB")]
    public void Hit_points_count_themselves_or_as_a_share(bool ratio, string expected)
    {
        var run = SetRun(('A', 1), ('B', 2), ('C', 3));
        run[1].Attr.InitAttrAttr(AttrType.MaxHp, 50 * One);
        run[0].Unit!.ReduceHp(40 * One, true, null);
        run[2].Unit!.ReduceHp(30 * One, true, null);
        Play(Clip<FcEntityHpSort>(new FcEntityHpSortMeta { Cnt = Number(3), Ratio = ratio }));
        Assert.Equal(expected, ReadRun(3));
    }

    [Fact]
    public void Units_are_ordered_and_counted_by_their_types()
    {
        const uint role = 900113;
        var unit = new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Role };
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(unit));
        Define(Id, Com<ComTransform2D>());
        Entity?[] run = [Create(Id), Create(Kind), Create(role), null];
        for (var i = 0; i < 4; i++)
            Param.SetEntity(1 + i, run[i]);

        var sort = new FcUnitSortMeta
        {
            Cnt = Number(4), SortTyps = [UnitTypeFlag.Role, UnitTypeFlag.Monster], CntStoreIndex = 0,
        };
        Play(Clip<FcUnitSort>(sort));
        Assert.Equal([run[2], run[1], run[0], null], Slots(1, 4));
        Assert.Equal((1, 1, 2), (Param.GetLong(0), Param.GetLong(1), Param.GetLong(2)));

        sort.Cnt = Number(0);
        Play(Clip<FcUnitSort>(sort));
        Assert.Equal((0, 0, 0, run[2]), (Param.GetLong(0), Param.GetLong(1), Param.GetLong(2), Param.GetEntity(1)));
    }

    [Theory]
    [InlineData(5, "ABABA", 5)]
    [InlineData(2, "AB", 0)]
    public void A_run_is_repeated_in_place_if_that_makes_it_longer(int length, string expected, long count)
    {
        SetRun(('A', 1), ('B', 2));
        Play(Clip<FcUnitRepeat>(new FcUnitRepeatMeta { Cnt = Number(2), RepeatCnt = Number(length) }));
        Assert.Equal((expected, count), (ReadRun(length), Param.GetLong(0)));
    }

    [Fact]
    public void Who_does_not_fit_drops_out_of_the_run()
    {
        SetRun(('A', 1), ('B', 2), ('C', 3));
        Param.GetEntity(2)!.Abnormity.Add(EntityAbnormityType.ForbidMove);
        Param.SetLong(0, 3);
        var held = Filter<TfAbnormity>(new TfAbnormityMeta { Type = EntityAbnormityType.ForbidMove });
        held.True = false;
        Play(Clip<FcFilterEntity>(new FcFilterEntityMeta { Filter = [held] }));
        Assert.Equal(("AC", 2), (ReadRun(2), Param.GetLong(0)));
    }

    [Fact]
    public void Entities_are_found_by_owner_and_kind_and_tell_what_and_where_they_are()
    {
        const uint other = 900114;
        Define(other, Com<ComTransform2D>());
        var summoned = Context.EntityMgr.CreateEntity(new() { ResId = other, Owner = Target, Pos = new(One, 2 * One) })!;
        var bullet = Context.EntityMgr.CreateEntity(new() { ResId = other, Owner = summoned })!;
        Param.SetEntity(2, bullet);

        Play(Clip<FcGetOwner>(new FcGetOwnerMeta { Target = FsParamIndex.Param2, StoreIndex = FsParamIndex.Param3 }));
        Play(Clip<FcGetEntityByResId>(new FcGetEntityByResIdMeta
        {
            EntResId = new() { Id = other }, StoreIndex = FsParamIndex.Param4,
        }));
        Assert.Equal([Target, summoned], Slots(3, 2));

        Param.SetLong(1, 7);
        Param.SetEntity(5, null);
        Play(Clip<FcGetEntityResId>(new FcGetEntityResIdMeta { Ent = FsParamIndex.Param4, Cnt = Number(2) }));
        Play(Clip<FcGetEntityPos>(new FcGetEntityPosMeta
        {
            Ent = FsParamIndex.Param4, Cnt = Number(2), Pos = FsParamIndex.Param1,
        }));
        Assert.Equal((other, 7, new Vector2d(One, 2 * One)), (Param.GetLong(0), Param.GetLong(1), Param.GetVector(1)));
    }

    [Theory]
    [InlineData(CampTypeMask.EnemyCamp, "3")]
    [InlineData(CampTypeMask.FriendCamp, "2")]
    [InlineData(CampTypeMask.AllCamp, "123")]
    public void Living_heroes_are_found_in_the_order_of_their_players(CampTypeMask camps, string expected)
    {
        const uint role = 900115;
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComPlayerUnit>());
        BattlePlayer[] players = [AddPlayer(1, 1, role), AddPlayer(2, 1, role), AddPlayer(3, 2, role), AddPlayer(4, 2, role)];
        foreach (var player in players)
            player.ChangeRole(role);

        players[3].RoleEntity!.Unit!.GoDie(DeathReason.Logic, null);
        Param.SetEntity(0, players[0].RoleEntity);
        Play(Clip<FcGetRolesEntity>(new FcGetRolesEntityMeta
        {
            TargetCamp = camps, StoreIndex = FsParamIndex.Param4, CntStoreIndex = 0,
        }));
        Assert.Equal(expected, string.Concat(Slots(4, (int)Param.GetLong(0)).Select(hero => hero!.OwnerPlayer!.ID)));
    }

    [Fact]
    public void Whoever_is_created_meanwhile_is_greeted()
    {
        Play(Clip<FcMonitorNewEntity>(new FcMonitorNewEntityMeta
        {
            Funcs = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = 10 * One })],
            Filter = [Filter<TfCamp>(new TfCampMeta { Camp = CampTypeMask.EnemyCamp })],
        }), 40);
        var (friend, enemy) = (Create(Kind), Create(Kind, camp: 2));
        Run(1);
        Assert.Equal((100, 90, 100), (Hp(friend), Hp(enemy), Hp(Create(Kind, camp: 2))));
    }

    /// <summary>So many enemies around the owner, in the order in which a search meets them.</summary>
    private List<Entity?> Crowd(int count)
    {
        for (var i = 0; i < count; i++)
            Create(Kind, One, 10 * One, camp: 2);

        Param.SetVector(0, new Vector2d(One, 10 * One));
        Run(2);
        var around = Context.CollisionMgr.GetObjectsIncircle<Entity>(
            Param.GetVector(0), One, 0, CampCheckType.All, (uint)PhysicsLayer.Unit);
        return [.. around];
    }

    private void Search(int count, bool collision = true, bool selection = false) =>
        Play(Clip<FcSearchEntityCircle>(new FcSearchEntityCircleMeta
        {
            Pos = new() { Type = PosParamType.SelectedVector },
            Radius = Length(One),
            Mask = PhysicsLayer.Unit,
            CheckCollsion = collision,
            CheckSelection = selection,
            Cnt = count,
            StoreIndex = FsParamIndex.Param4,
            CntStoreIndex = 0,
        }));

    private IEnumerable<Entity?> Slots(int first, int count) => Enumerable.Range(first, count).Select(Param.GetEntity);

    /// <summary>Puts units so far from the owner into the slots from 1 on. They are known by their camps.</summary>
    private Entity[] SetRun(params (char Name, int Distance)[] run)
    {
        for (var i = 0; i < run.Length; i++)
        {
            var (name, distance) = run[i];
            Param.SetEntity(1 + i, name == '-' ? null : Create(Kind, distance * One, camp: (uint)name - 'A' + 1));
        }

        return [.. Enumerable.Range(1, run.Length).Select(slot => Param.GetEntity(slot)!)];
    }

    private string ReadRun(int count) =>
        string.Concat(Slots(1, count).Select(entity => entity == null ? '-' : (char)('A' + entity.CampId - 1)));
}
