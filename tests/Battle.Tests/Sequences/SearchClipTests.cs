/*
 * Plays search, sort and filter clips one at a time and checks the slots they leave behind. A test
 * puts entities into the world or into the slots of Param, Play runs the clip, and GetEntities or
 * GetNames reads the slots back. Entities, numbers and vectors have separate slots, so entity 1,
 * number 1 and vector 1 do not overwrite each other. Counts are read from number slot 0 on.
 * CreateUnits encodes a unit's name in its camp, so GetNames can show an order as a short string.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Clips that find, sort and filter entities.</summary>
public sealed class SearchClipTests : ClipFixture
{
    [Fact]
    public void A_search_with_too_many_results_draws_one_random_number_for_each_selected_entity()
    {
        var found = CreateEnemies(5);
        var expected = found.ToList();
        // The copy must take over the seed before Search runs, because the clip moves the seed of
        // the context on. Both then draw the same numbers.
        var random = new FastRandom();
        random.InitSeed(Context.Random.CurrentSeed);
        // Each of the first three places is swapped with one drawn from the whole list, not from
        // the places still left. An earlier pick can therefore move again, and drawing from i to 4
        // would give another order.
        for (var i = 0; i < 3; i++)
        {
            var j = random.NextInt(5);
            (expected[i], expected[j]) = (expected[j], expected[i]);
        }

        Search(3);
        Assert.Equal(expected.Take(3), GetEntities(4, 3));
        // Equal seeds at the end show that the clip drew exactly as many numbers as the loop
        // above, which is three.
        Assert.Equal((3, random.CurrentSeed), (Param.GetLong(0), Context.Random.CurrentSeed));
    }

    [Fact]
    public void A_search_with_few_results_draws_no_random_number_and_clears_the_unused_slots()
    {
        var found = CreateEnemies(2);
        // A search for three writes the slots 4 to 6 but finds two enemies. The owner is put into
        // slot 6 so that a null there proves that the clip cleared it.
        Param.SetEntity(6, Owner);
        var seed = Context.Random.CurrentSeed;
        Search(3);
        Assert.Equal([found[0], found[1], null], GetEntities(4, 3));
        Assert.Equal((2, seed), (Param.GetLong(0), Context.Random.CurrentSeed));
    }

    /// <summary>
    /// Of four enemies, one ignores collision and another forbids selection. Both checks leave 4 -
    /// 2 = 2, the selection check alone leaves 3, and no check leaves 4. The limit of 9 is above 4,
    /// so the random choice plays no part.
    /// </summary>
    [Theory]
    [InlineData(true, true, 2)]
    [InlineData(false, true, 3)]
    [InlineData(false, false, 4)]
    public void A_search_can_exclude_entities_without_collision_or_selection(bool collision, bool selection, long count)
    {
        var found = CreateEnemies(4);
        found[1]!.Abnormity.Add(EntityAbnormityType.IgnoreCollision);
        found[2]!.Abnormity.Add(EntityAbnormityType.ForbidSelection);
        Search(9, collision, selection);
        Assert.Equal(count, Param.GetLong(0));
    }

    /// <summary>
    /// The test creates no entity, so the one that is found comes from the fixture. A ring of width
    /// One meets it at radius 5 and misses it at 4 and 6.
    /// </summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(4, 0)]
    [InlineData(6, 0)]
    public void FcSearchEntityInAnnulus_only_finds_entities_in_the_ring(long radius, long count)
    {
        Play(Clip<FcSearchEntityInAnnulus>(new FcSearchEntityInAnnulusMeta
        {
            Radius = Length(radius * One), AnnulusWidth = Length(One), Mask = PhysicsLayer.Unit, CntStoreIndex = 0,
        }));
        Assert.Equal(count, Param.GetLong(0));
    }

    /// <summary>
    /// A and C are both 3 away, so A stays ahead of C in either direction. The descending result is
    /// thus not the ascending one reversed, which would be "-CAB". The empty slot counts as the
    /// farthest: last when ascending, first when descending.
    /// </summary>
    [Theory]
    [InlineData(true, "BAC-")]
    [InlineData(false, "-ACB")]
    public void Sorting_by_distance_is_stable_and_treats_empty_slots_as_the_farthest(bool ascending, string expected)
    {
        CreateUnits(('A', 3), ('-', 0), ('B', 1), ('C', 3));
        Play(Clip<FcEntityDistSort>(new FcEntityDistSortMeta { Cnt = Number(4), Asc = ascending }));
        Assert.Equal(expected, GetNames(4));
    }

    [Theory]
    [InlineData(false, "BAC")]
    [InlineData(true, "ACB")]
    public void Entities_are_sorted_by_their_health_or_its_ratio(bool ratio, string expected)
    {
        // A keeps 60 of 100 and C keeps 70 of 100, while B has a maximum of 50 and no loss. By
        // health the order is 50, 60, 70, or BAC; by ratio it is 0.6, 0.7, 1, or ACB.
        var units = CreateUnits(('A', 1), ('B', 2), ('C', 3));
        units[1].Attr.InitAttrAttr(AttrType.MaxHp, 50 * One);
        units[0].Unit!.ReduceHp(40 * One, true, null);
        units[2].Unit!.ReduceHp(30 * One, true, null);
        Play(Clip<FcEntityHpSort>(new FcEntityHpSortMeta { Cnt = Number(3), Ratio = ratio }));
        Assert.Equal(expected, GetNames(3));
    }

    [Fact]
    public void FcUnitSort_sorts_and_counts_units_by_type()
    {
        const uint role = 900113;
        var unit = new ResMetaGameUnit { UnitFlag = UnitTypeFlag.Role };
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(unit));
        Define(Id, Com<ComTransform2D>());
        Entity?[] units = [Create(Id), Create(Unit), Create(role), null];
        for (var i = 0; i < 4; i++)
            Param.SetEntity(1 + i, units[i]);

        var sort = new FcUnitSortMeta
        {
            Cnt = Number(4), SortTyps = [UnitTypeFlag.Role, UnitTypeFlag.Monster], CntStoreIndex = 0,
        };
        Play(Clip<FcUnitSort>(sort));
        Assert.Equal([units[2], units[1], units[0], null], GetEntities(1, 4));
        // There is one count for each entry of SortTyps, in that order, and one more for the rest.
        // The rest is 2 here: the entity without a unit component and the empty slot.
        Assert.Equal((1, 1, 2), (Param.GetLong(0), Param.GetLong(1), Param.GetLong(2)));

        // With a count of zero the three numbers are reset, but the entity slots keep the order of
        // the first run.
        sort.Cnt = Number(0);
        Play(Clip<FcUnitSort>(sort));
        Assert.Equal((0, 0, 0, units[2]), (Param.GetLong(0), Param.GetLong(1), Param.GetLong(2), Param.GetEntity(1)));
    }

    /// <summary>
    /// Two units repeated to a length of 5 give ABABA, cutting the last round short, and the new
    /// length goes to number slot 0. A length of 2 adds nothing, so that number stays 0.
    /// </summary>
    [Theory]
    [InlineData(5, "ABABA", 5)]
    [InlineData(2, "AB", 0)]
    public void FcUnitRepeat_repeats_a_list_if_that_makes_it_longer(int length, string expected, long count)
    {
        CreateUnits(('A', 1), ('B', 2));
        Play(Clip<FcUnitRepeat>(new FcUnitRepeatMeta { Cnt = Number(2), RepeatCnt = Number(length) }));
        Assert.Equal((expected, count), (GetNames(length), Param.GetLong(0)));
    }

    [Fact]
    public void FcFilterEntity_removes_entities_that_do_not_match()
    {
        CreateUnits(('A', 1), ('B', 2), ('C', 3));
        Param.GetEntity(2)!.Abnormity.Add(EntityAbnormityType.ForbidMove);
        // Number slot 0 tells the clip how many entities to look at and receives how many are
        // left. C moves up from slot 3 to slot 2 to close the gap.
        Param.SetLong(0, 3);
        var canMove = Filter<TfAbnormity>(new TfAbnormityMeta { Type = EntityAbnormityType.ForbidMove });
        // This turns the filter round: it matches units that forbid movement, so now those are the
        // ones removed.
        canMove.True = false;
        Play(Clip<FcFilterEntity>(new FcFilterEntityMeta { Filter = [canMove] }));
        Assert.Equal(("AC", 2), (GetNames(2), Param.GetLong(0)));
    }

    [Fact]
    public void Entities_are_found_by_owner_and_record_and_their_records_and_positions_are_stored()
    {
        const uint summonId = 900114;
        Define(summonId, Com<ComTransform2D>());
        var summoned = Context.EntityMgr.CreateEntity(new() { ResId = summonId, Owner = Target, Pos = new(One, 2 * One) })!;
        // The bullet belongs to the summoned entity, which belongs to Target. FcGetOwner has to
        // follow the chain to its end and store Target, not the summoned entity in between. Both
        // share one record, and the search by record puts the older one first.
        var bullet = Context.EntityMgr.CreateEntity(new() { ResId = summonId, Owner = summoned })!;
        Param.SetEntity(2, bullet);

        Play(Clip<FcGetOwner>(new FcGetOwnerMeta { Target = FsParamIndex.Param2, StoreIndex = FsParamIndex.Param3 }));
        Play(Clip<FcGetEntityByResId>(new FcGetEntityByResIdMeta
        {
            EntResId = new() { Id = summonId }, StoreIndex = FsParamIndex.Param4,
        }));
        Assert.Equal([Target, summoned], GetEntities(3, 2));

        // The second of the two slots is emptied, and number 1 gets a value of its own. That the 7
        // survives shows that an empty slot leaves its number alone.
        Param.SetLong(1, 7);
        Param.SetEntity(5, null);
        Play(Clip<FcGetEntityResId>(new FcGetEntityResIdMeta { Ent = FsParamIndex.Param4, Cnt = Number(2) }));
        Play(Clip<FcGetEntityPos>(new FcGetEntityPosMeta
        {
            Ent = FsParamIndex.Param4, Cnt = Number(2), Pos = FsParamIndex.Param1,
        }));
        Assert.Equal((summonId, 7, new Vector2d(One, 2 * One)), (Param.GetLong(0), Param.GetLong(1), Param.GetVector(1)));
    }

    [Theory]
    [InlineData(CampTypeMask.EnemyCamp, "3")]
    [InlineData(CampTypeMask.FriendCamp, "2")]
    [InlineData(CampTypeMask.AllCamp, "123")]
    public void FcGetRolesEntity_finds_living_fighters_in_the_order_of_their_players(CampTypeMask camps, string expected)
    {
        const uint role = 900115;
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComPlayerUnit>());
        // Players 1 and 2 are in camp 1, players 3 and 4 in camp 2, and player 4 dies below. Seen
        // from player 1, the friends are 2 without himself, the enemies are 3, and all camps give
        // 1, 2 and 3.
        BattlePlayer[] players = [AddPlayer(1, 1, role), AddPlayer(2, 1, role), AddPlayer(3, 2, role), AddPlayer(4, 2, role)];
        foreach (var player in players)
            player.ChangeRole(role);

        players[3].RoleEntity!.Unit!.GoDie(DeathReason.Logic, null);
        Param.SetEntity(0, players[0].RoleEntity);
        Play(Clip<FcGetRolesEntity>(new FcGetRolesEntityMeta
        {
            TargetCamp = camps, StoreIndex = FsParamIndex.Param4, CntStoreIndex = 0,
        }));
        Assert.Equal(expected, string.Concat(GetEntities(4, (int)Param.GetLong(0)).Select(fighter => fighter!.OwnerPlayer!.ID)));
    }

    [Fact]
    public void FcMonitorNewEntity_runs_functions_on_entities_that_are_created_while_it_runs()
    {
        Play(Clip<FcMonitorNewEntity>(new FcMonitorNewEntityMeta
        {
            Funcs = [Fn<FnReduceHp>(new FnReduceHpMeta { Value = 10 * One })],
            Filter = [Filter<TfCamp>(new TfCampMeta { Camp = CampTypeMask.EnemyCamp })],
        }), 40);
        var (teamMate, enemy) = (Create(Unit), Create(Unit, camp: 2));
        Run(1);
        // The team mate fails the camp filter and the first enemy loses 10 of 100. The tuple is
        // evaluated from left to right, so the last enemy is created after the frame has run and
        // keeps its 100.
        Assert.Equal((100, 90, 100), (Hp(teamMate), Hp(enemy), Hp(Create(Unit, camp: 2))));
    }

    /// <summary>Creates enemies at the same position. Returns them in the order in which a search finds them.</summary>
    private List<Entity?> CreateEnemies(int count)
    {
        // Since the enemies share one position, distance cannot order them. The query below uses
        // the centre, radius and layer of Search, so its order is the one to expect from the clip.
        for (var i = 0; i < count; i++)
            Create(Unit, One, 10 * One, camp: 2);

        Param.SetVector(0, new Vector2d(One, 10 * One));
        Run(2);
        var found = Context.CollisionMgr.GetObjectsIncircle<Entity>(
            Param.GetVector(0), One, 0, CampCheckType.All, (uint)PhysicsLayer.Unit);
        return [.. found];
    }

    /// <summary>
    /// Finds enemies around vector slot 0, stores them from entity slot 4 on and their count in
    /// number slot 0.
    /// </summary>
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

    private IEnumerable<Entity?> GetEntities(int first, int count) => Enumerable.Range(first, count).Select(Param.GetEntity);

    /// <summary>
    /// Creates units at these distances from the owner, and stores them in the slots from 1 on. Their camps stand for their
    /// names.
    /// </summary>
    private Entity[] CreateUnits(params (char Name, int Distance)[] units)
    {
        for (var i = 0; i < units.Length; i++)
        {
            var (name, distance) = units[i];
            // The name becomes a camp, 'A' giving 1 and 'B' giving 2. A '-' leaves the slot empty,
            // so the returned array holds null at that index.
            Param.SetEntity(1 + i, name == '-' ? null : Create(Unit, distance * One, camp: (uint)name - 'A' + 1));
        }

        return [.. Enumerable.Range(1, units.Length).Select(slot => Param.GetEntity(slot)!)];
    }

    /// <summary>
    /// Reverses the encoding of CreateUnits: camp 2 gives 'B' and an empty slot gives '-'.
    /// </summary>
    private string GetNames(int count) =>
        string.Concat(GetEntities(1, count).Select(entity => entity == null ? '-' : (char)('A' + entity.CampId - 1)));
}
