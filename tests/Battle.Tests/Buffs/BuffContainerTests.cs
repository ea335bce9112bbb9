/*
 * Checks how a BuffContainer handles sources, levels, life times, bans and removal. Most tests
 * define a buff from levels whose BaLog action records when it starts, stops, is refreshed or
 * takes effect, add it with Add, and compare the record with AssertLog. One frame is 40 ms, so
 * Run(5) lets 200 ms pass.
 */
namespace Skirmish.Battle.Tests;

public sealed class BuffContainerTests : BattleFixture
{
    private const uint EntityId = 900200;
    private const uint Id = 900201;

    private readonly Entity _owner;
    private readonly Entity _teamMate;

    public BuffContainerTests()
    {
        Define(EntityId, Com<ComTransform2D>());
        _owner = Create(EntityId);
        _teamMate = Create(EntityId);
        // The list is static and would otherwise still hold the entries of the previous test.
        BaLog.Entries.Clear();
    }

    private BuffContainer Buffs => _owner.Buff;

    [Fact]
    public void The_source_with_the_highest_level_is_the_main_source_until_it_expires()
    {
        // The time of the lower level runs on while the other source is the main one: "two" ends
        // after 200 ms, and "one" ends at 400 ms in total, not 400 ms after it took over.
        Define(Level("one", 400), Level("two", 200));
        Add(_teamMate, 1);
        Add(_owner, 2);
        Assert.Equal(_owner, Buffs.GetBuff(Id)!.MainSource);
        AssertLog("one starts", "one stops", "two starts");

        Run(5);
        Assert.Equal(_teamMate, Buffs.GetBuff(Id)!.MainSource);
        AssertLog("two stops", "one starts");
        Run(5);
        Assert.False(Buffs.HasBuff(Id));
        AssertLog("one stops");
    }

    [Fact]
    public void A_new_source_of_the_same_level_becomes_the_main_source_and_an_existing_one_refreshes_the_buff()
    {
        Define(Level("one"), Level("two"));
        Add(_owner, 2);
        Add(_teamMate, 2);
        AssertLog("two starts", "two stops", "two starts");

        Add(_teamMate, 2);
        // Lowers the level of this source from 2 to 1 without a change of the main source. That is
        // why "one" starts when the team mate's buff is removed.
        Add(_owner, 1);
        AssertLog("two refreshed", "two refreshed");
        Assert.Equal(_teamMate, Buffs.GetBuff(Id)!.MainSource);
        // Returns false as long as another source keeps the buff, and true when the last one is
        // removed.
        Assert.False(Buffs.RemoveBuff(Id, _teamMate));
        AssertLog("two stops", "one starts");
        Assert.True(Buffs.RemoveBuff(Id, _owner));
    }

    /// <summary>
    /// With an interval of 30 ms, effects are due at 30, 60, 90 and 120 ms, but frames end at 40,
    /// 80 and 120 ms. The last frame has two due effects and runs one.
    /// </summary>
    [Theory]
    [InlineData(200, 200, 400, 600)]
    [InlineData(30, 40, 80, 120)]
    public void Effects_run_at_their_interval_but_at_most_once_per_frame(int interval, int first, int second, int third)
    {
        var buff = new BuffRes { ResId = Id, EffectIntervalMs = interval, Acts = [Level("a", 0)] };
        Save(Id, buff);
        Add(_owner, 1);
        Run(third / 40);
        Assert.Equal(["a starts", $"a at {first}", $"a at {second}", $"a at {third}"], BaLog.Entries);
    }

    /// <summary>
    /// A life time of 0 falls back to 1000 ms here, which the ratio scales, where 1,000,000 stands
    /// for 1. A ratio of 0 still leaves 1 ms. The extension is added afterwards: 3000 + 2000 is cut
    /// to the limit of 4000.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, 0, 0, 1000)]
    [InlineData(500_000, 0, 0, 500)]
    [InlineData(0, 0, 0, 1)]
    [InlineData(1_000_000, 2500, 0, 2500)]
    [InlineData(1_000_000, 0, 2000, 3000)]
    [InlineData(1_000_000, 3000, 2000, 4000)]
    public void Life_times_are_scaled_by_an_attribute_of_the_owner_and_can_be_extended_up_to_a_limit(
        long ratio, int lifeTime, int extension, int expected)
    {
        Save(Id, new BuffRes { ResId = Id, Flag = BuffFlag.TimeEffectByAttr });
        _owner.Attr.InitAttrAttr(AttrType.BuffTimeRatio, ratio);
        var buff = Buffs.AddBuff(Id, 0, _teamMate, 1, lifeTime)!;
        Buffs.ExtensionBuffTime(Id, _teamMate, extension, 4000);
        Assert.Equal(expected, buff.LifeTimeMs);
    }

    [Fact]
    public void Raising_a_buff_above_its_highest_level_removes_it_and_runs_functions()
    {
        Save(Id + 1, new BuffRes { ResId = Id + 1 });
        Save(Id, new BuffRes
        {
            ResId = Id,
            Acts = [Level("one"), Level("two")],
            FullLvlFn = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id + 1 })],
        });

        // The first call adds the buff at level 1. The third one would exceed the two defined
        // levels, so it returns null, removes the buff and runs FullLvlFn, which keeps the team
        // mate as the source.
        Assert.Equal(1, Buffs.IncBuffLevel(Id, 0, _teamMate, 0)!.Lvl);
        Assert.Equal(2, Buffs.IncBuffLevel(Id, 0, _teamMate, 0)!.Lvl);
        Assert.Null(Buffs.IncBuffLevel(Id, 0, _teamMate, 0));
        Assert.False(Buffs.HasBuff(Id));
        Assert.True(Buffs.HasBuffFromSource(Id + 1, _teamMate));
    }

    [Fact]
    public void A_buff_is_removed_when_it_reaches_the_trigger_level()
    {
        Define(Level("one"), Level("two"), Level("three"));
        // The third call reaches level 3 and removes the buff, so the fourth one starts again at
        // level 1 and returns false.
        var results = Enumerable.Range(0, 4).Select(_ => Buffs.IncBuffLevelAndTrigger(Id, 0, _teamMate, 3, 0));
        Assert.Equal([false, false, true, false], results);
    }

    [Fact]
    public void Forbidden_actions_stop_and_only_start_again_when_their_buff_is_refreshed()
    {
        Define(new BuffLevelInfo { Res = [LogCall("ctrl", BuffActionFlag.Ctrl), LogCall("other")] });
        Save(Id + 1, new BuffRes { ResId = Id + 1, Acts = [new() { Res = [LogCall("only ctrl", BuffActionFlag.Ctrl)] }] });
        Add(_owner, 1);
        Buffs.AddBuff(Id + 1, 0, _owner, 1, 0);
        BaLog.Entries.Clear();

        // The first buff survives because its other action is still running. The second one has
        // lost its only action and is removed.
        Buffs.AddForbid(BuffActionFlag.Ctrl);
        AssertLog("ctrl stops", "only ctrl stops");
        Assert.True(Buffs.HasBuff(Id));
        Assert.False(Buffs.HasBuff(Id + 1));
        Assert.False(Buffs.HasActionFlag(BuffActionFlag.Ctrl));

        // Neither adding a buff during the ban nor lifting the ban may start an action, so the log
        // stays empty until the next refresh.
        Buffs.AddBuff(Id + 1, 0, _owner, 1, 0);
        Buffs.RemoveForbid(BuffActionFlag.Ctrl);
        AssertLog();
        Add(_owner, 1);
        AssertLog("ctrl starts", "ctrl refreshed", "other refreshed");
    }

    [Fact]
    public void Only_removable_buffs_can_be_cleared_and_rejected()
    {
        Save(Id, new BuffRes { ResId = Id, BuffType = BuffType.Negative });
        Save(Id + 1, new BuffRes { ResId = Id + 1, BuffType = BuffType.Negative, Removable = false });
        Save(Id + 2, new BuffRes { ResId = Id + 2, Removable = false, Acts = [new() { Res = [Action<BaIgnoreBuff>()] }] });

        Add(_teamMate, 1);
        Buffs.AddBuff(Id + 1, 0, _teamMate, 1, 0);
        // Returns the number of removed buffs. The buff that is not removable has the same
        // negative type, but is neither counted nor removed.
        Assert.Equal(0, Buffs.ClearRemovableBuffs(BuffTypeMask.Positive));
        Assert.Equal(1, Buffs.ClearRemovableBuffs(BuffTypeMask.Negative));
        Assert.True(Buffs.HasBuff(Id + 1));

        // While this buff is active, adding a removable one returns null.
        Buffs.AddBuff(Id + 2, 0, _teamMate, 1, 0);
        Assert.Null(Buffs.AddBuff(Id, 0, _teamMate, 1, 0));
        Buffs.RemoveBuff(Id + 2);
        Assert.NotNull(Buffs.AddBuff(Id, 0, _teamMate, 1, 0));
        Buffs.RemoveBuff(Id);

        // This ban also rejects removable buffs only; the other one is still accepted.
        _owner.Abnormity.Add(EntityAbnormityType.ForbidNormalBuff);
        Assert.Null(Buffs.AddBuff(Id, 0, _teamMate, 1, 0));
        Assert.NotNull(Buffs.AddBuff(Id + 1, 0, _teamMate, 1, 0));
    }

    [Fact]
    public void Destroying_an_entity_stops_its_buffs_without_raising_the_remove_event()
    {
        Define(Level("one"));
        var eventCount = 0;
        Buffs.BuffRemoveDelg += _ => eventCount++;
        // Accepts all buffs, so the one below is added. It is set to check that destruction clears
        // the filter.
        Buffs.BuffFilter += (_, _) => true;
        Add(_teamMate, 1);
        _owner.DestroySelf();
        Run(1);

        AssertLog("one starts", "one stops");
        Assert.Equal(0, eventCount);
        Assert.Empty(Buffs.BuffList);
        Assert.Null(Buffs.BuffFilter);
    }

    [Fact]
    public void Adding_buffs_that_expire_allocates_no_memory()
    {
        var slow = Action<BaChangeAttr>(new BaChangeAttrMeta { AttrType = AttrType.MoveSpeed });
        Define(new BuffLevelInfo { LifeTimeMs = 80, Res = [slow] });
        // The first round fills the pools and uses the code for the first time, so that the second
        // round can be required to allocate nothing at all.
        AddAndExpire();
        var before = GC.GetAllocatedBytesForCurrentThread();
        AddAndExpire();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void AddAndExpire()
        {
            for (var i = 0; i < 20; i++)
            {
                Add(_teamMate, 1);
                // Three frames are 120 ms, which is longer than the life time of 80 ms, so the
                // next buff is a new one and not a refresh.
                Run(3);
            }
        }
    }

    private static BuffLevelInfo Level(string name, int lifeTime = 1000) => new() { LifeTimeMs = lifeTime, Res = [LogCall(name)] };

    private static BuffActionRes LogCall(string name, BuffActionFlag flag = 0) =>
        Action<BaLog>(new BaLogMeta { Name = name, Flag = flag });

    /// <summary>
    /// The position in the array sets the level: the first element is level 1.
    /// </summary>
    private static void Define(params BuffLevelInfo[] levels) => Save(Id, new BuffRes { ResId = Id, Acts = levels });

    /// <summary>
    /// Passes 0 as the life time, so that the one of the level applies.
    /// </summary>
    private void Add(Entity source, int lvl) => Buffs.AddBuff(Id, 0, source, lvl, 0);

    /// <summary>
    /// Clears the log after the comparison, so each call covers only the events since the last one.
    /// Without arguments, it checks that nothing was logged.
    /// </summary>
    private static void AssertLog(params string[] entries)
    {
        Assert.Equal(entries, BaLog.Entries);
        BaLog.Entries.Clear();
    }
}
