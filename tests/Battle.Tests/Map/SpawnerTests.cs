/*
 * Checks when fixed and random spawners create entities and when they replace destroyed ones. The
 * constructor defines the spawned resource, and each test then puts its spawner config into _map
 * before a battle is built from it. The battle is advanced frame by frame or in blocks, and the
 * entity lists are read in between.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>The spawners of a map. A frame takes 40 ms.</summary>
public class SpawnerTests
{
    private const uint Bun = 900411;

    private readonly MapConfig _map = Draw("......", "......", "......");

    public SpawnerTests() => Define(Bun, Com<ComTransform2D>());

    /// <summary>
    /// An entity due after t ms is seen in frame t / 40, and one due at once in frame 1. With 80 ms
    /// inside a batch and 400 ms between batches, this gives 1, 2, 4 and then 10, 12, 14.
    /// TimeOnDead yields only frame 1 because nothing is destroyed here.
    /// </summary>
    public static TheoryData<string, FixedSpawnConfig, int[]> Configs => new()
    {
        { "one after the other", new() { ItvlMs = 400 }, [1, 10, 20] },
        { "after a delay", new() { ItvlMs = 400, DelayMs = 200 }, [5, 15, 25] },
        { "several per batch", new() { ItvlMs = 400, Count = 3, EachItvlMs = 80 }, [1, 2, 4, 10, 12, 14, 20, 22, 24] },
        { "a limited number of batches", new() { ItvlMs = 400, BatchCnt = 2 }, [1, 10] },
        { "none while it is inactive", new() { ItvlMs = 400, Active = false }, [] },
        { "the next after the last one was destroyed", new() { ItvlMs = 400, Mode = FixedSpawnMode.TimeOnDead }, [1] },
    };

    [Theory]
    [MemberData(nameof(Configs))]
    public void A_spawner_creates_entities_at_the_configured_times(string name, FixedSpawnConfig config, int[] frames)
    {
        using var battle = Start(config);
        var count = 0;
        var spawnFrames = new List<int>();
        for (var frame = 1; frame <= 25; frame++)
        {
            battle.Run(1);
            // Only growth is recorded, so two entities created in the same frame would give a
            // single entry.
            if (battle.Context.EntityMgr.EntityList.Count > count)
                spawnFrames.Add(frame);

            count = battle.Context.EntityMgr.EntityList.Count;
        }

        Assert.True(frames.SequenceEqual(spawnFrames), $"{name}: {string.Join(' ', spawnFrames)}");
    }

    [Fact]
    public void A_destroyed_entity_is_replaced_after_the_interval()
    {
        using var battle = Start(new() { Id = 5, MapEntId = 7, ItvlMs = 400, Mode = FixedSpawnMode.TimeOnDead });
        battle.Run(20);
        Assert.Single(battle.Map.GetMapEntityList(7)!)!.DestroySelf();
        // These 10 frames are the full 400 ms, counted from the destruction and not from the first
        // spawn. The replacement comes one frame later.
        battle.Run(10);
        Assert.Empty(battle.Map.GetMapEntityList(7)!);
        battle.Run(1);
        Assert.Single(battle.Map.GetMapEntityList(7)!);
        Assert.Single(battle.Map.GetFixedSpawner(5)!.EntList);
    }

    [Fact]
    public void A_finished_spawner_continues_immediately_when_a_batch_is_added()
    {
        using var battle = Start(new() { Id = 5, ItvlMs = 400, BatchCnt = 1 });
        battle.Run(50);
        battle.Map.GetFixedSpawner(5)!.AddBatch(1);
        battle.Run(1);
        Assert.Equal(2, battle.Context.EntityMgr.EntityList.Count);
    }

    [Fact]
    public void A_random_spawner_keeps_the_number_of_entities_at_its_maximum()
    {
        _map.RandomSpawns = [new() { ResId = Bun, InitCount = 1, MaxCount = 2, SpawnCdMs = 400 }];
        using var battle = new BattleFixture(_map);
        var entities = battle.Context.EntityMgr.EntityList;
        Assert.Single(entities);
        // 30 frames hold three cooldowns of 400 ms, enough for 1 + 3 = 4 entities if the maximum
        // did not stop the spawner at 2.
        battle.Run(30);
        Assert.Equal(2, entities.Count);

        entities[0].DestroySelf();
        battle.Run(10);
        Assert.Equal(2, entities.Count);
    }

    private BattleFixture Start(FixedSpawnConfig config)
    {
        config.ResId = Bun;
        _map.FixedSpawns = [config];
        return new BattleFixture(_map);
    }
}
