/*
 * Finds a spawner by its id and makes the one change that CtrlType selects. Executor and target
 * play no role. Active, Cnt and ResId are read only for the types that use them, so the others
 * have no effect.
 */
namespace Skirmish.Battle;

/// <summary>Changes a spawner of the map.</summary>
[ResMeta(typeof(FnCtrlFixedSpawnerMeta))]
public sealed class FnCtrlFixedSpawner : Function<FnCtrlFixedSpawnerMeta>
{
    protected override bool Exec(FnCtrlFixedSpawnerMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (context.Map.GetFixedSpawner(meta.Id) is not { } spawner)
            return false;

        // A value without a case changes nothing, but the function still returns true.
        switch (meta.CtrlType)
        {
            case FixedSpawnerCtrlType.State:
                spawner.Active = meta.Active;
                break;
            case FixedSpawnerCtrlType.SpawnCnt:
                spawner.ChangeSpawnCount(meta.Cnt);
                break;
            case FixedSpawnerCtrlType.SpawnResId:
                spawner.SetSpawnResId(meta.ResId);
                break;
            case FixedSpawnerCtrlType.BatchCnt:
                spawner.AddBatch(meta.Cnt);
                break;
        }

        return true;
    }
}

public class FnCtrlFixedSpawnerMeta
{
    /// <summary>The id of the spawner on the map.</summary>
    public uint Id;
    /// <summary>
    /// The default is State, so together with the default of Active a record with just an id
    /// activates the spawner.
    /// </summary>
    public FixedSpawnerCtrlType CtrlType;
    public bool Active = true;

    /// <summary>Number of additional entities per batch, or of additional batches.</summary>
    public int Cnt;
    [ResId(typeof(EntityRes))] public uint ResId;
}

public enum FixedSpawnerCtrlType
{
    State,
    SpawnCnt,
    SpawnResId,
    BatchCnt,
}
