using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>What a map sets out over time. A frame lasts 40 ms.</summary>
public class SpawnerTests
{
    private const uint Bun = 900411;

    private readonly MapConfig _map = Draw("......", "......", "......");

    public SpawnerTests() => Define(Bun, Com<ComTransform2D>());

    public static TheoryData<string, FixedSpawnConfig, int[]> Plans => new()
    {
        { "one after the other", new() { ItvlMs = 400 }, [1, 10, 20] },
        { "after a delay", new() { ItvlMs = 400, DelayMs = 200 }, [5, 15, 25] },
        { "several a time", new() { ItvlMs = 400, Count = 3, EachItvlMs = 80 }, [1, 2, 4, 10, 12, 14, 20, 22, 24] },
        { "twice in all", new() { ItvlMs = 400, BatchCnt = 2 }, [1, 10] },
        { "none while it sleeps", new() { ItvlMs = 400, Active = false }, [] },
        { "the next when the last is gone", new() { ItvlMs = 400, Mode = FixedSpawnMode.TimeOnDead }, [1] },
    };

    [Theory]
    [MemberData(nameof(Plans))]
    public void A_spawner_keeps_its_times(string what, FixedSpawnConfig plan, int[] frames)
    {
        using var battle = Start(plan);
        var count = 0;
        var seen = new List<int>();
        for (var frame = 1; frame <= 25; frame++)
        {
            battle.Run(1);
            if (battle.Context.EntityMgr.EntityList.Count > count)
                seen.Add(frame);

            count = battle.Context.EntityMgr.EntityList.Count;
        }

        Assert.True(frames.SequenceEqual(seen), $"{what}: {string.Join(' ', seen)}");
    }

    [Fact]
    public void What_was_taken_comes_back_after_the_interval()
    {
        using var battle = Start(new() { Id = 5, MapEntId = 7, ItvlMs = 400, Mode = FixedSpawnMode.TimeOnDead });
        battle.Run(20);
        Assert.Single(battle.Map.GetMapEntityList(7)!)!.DestroySelf();
        battle.Run(10);
        Assert.Empty(battle.Map.GetMapEntityList(7)!);
        battle.Run(1);
        Assert.Single(battle.Map.GetMapEntityList(7)!);
        Assert.Single(battle.Map.GetFixedSpawner(5)!.EntList);
    }

    [Fact]
    public void A_finished_spawner_goes_on_at_once_when_it_gets_another_batch()
    {
        using var battle = Start(new() { Id = 5, ItvlMs = 400, BatchCnt = 1 });
        battle.Run(50);
        battle.Map.GetFixedSpawner(5)!.AddBatch(1);
        battle.Run(1);
        Assert.Equal(2, battle.Context.EntityMgr.EntityList.Count);
    }

    [Fact]
    public void Things_are_spread_until_there_are_enough_of_them()
    {
        _map.RandomSpawns = [new() { ResId = Bun, InitCount = 1, MaxCount = 2, SpawnCdMs = 400 }];
        using var battle = new BattleFixture(_map);
        var entities = battle.Context.EntityMgr.EntityList;
        Assert.Single(entities);
        battle.Run(30);
        Assert.Equal(2, entities.Count);

        entities[0].DestroySelf();
        battle.Run(10);
        Assert.Equal(2, entities.Count);
    }

    private BattleFixture Start(FixedSpawnConfig plan)
    {
        plan.ResId = Bun;
        _map.FixedSpawns = [plan];
        return new BattleFixture(_map);
    }
}
