/*
 * Reads the level of a buff on the chosen entity and runs the first FnLvl entry with exactly this
 * level, or else FnDef. The functions get the unchanged executor and target, not the entity that
 * was checked. If that entity is missing, not even FnDef runs.
 */
namespace Skirmish.Battle;

/// <summary>Runs different functions for each level of a buff.</summary>
[ResMeta(typeof(FnCheckBuffLvlMeta))]
public sealed class FnCheckBuffLvl : Function<FnCheckBuffLvlMeta>
{
    protected override bool Exec(FnCheckBuffLvlMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } carrier)
            return false;

        var functions = FindFunctions(meta, carrier.Buff.GetBuff(meta.BuffId));
        return FunctionManager.ExecFunction(functions, context, executor, target);
    }

    protected override void Warmup(FnCheckBuffLvlMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.FnDef, skinId);
        foreach (var level in meta.FnLvl)
            Warmupper.WarmupFunction(level.Fn, skinId);
    }

    private static FunctionRes[] FindFunctions(FnCheckBuffLvlMeta meta, Buff? buff)
    {
        foreach (var level in meta.FnLvl)
        {
            // Without the buff the right side is null and equals no level. With entries for 1 and
            // 3, level 2 ends at FnDef too.
            if (level.Lvl == buff?.Lvl)
                return level.Fn;
        }

        return meta.FnDef;
    }
}

public class FnCheckBuffLvlMeta
{
    public EntitySelection TargetType = EntitySelection.Target;
    [ResId(typeof(BuffRes))] public uint BuffId;

    /// <summary>For all other levels, and if the entity does not have the buff.</summary>
    public FunctionRes[] FnDef = [];
    public BuffLvlFunctionRes[] FnLvl = [];
}

public class BuffLvlFunctionRes
{
    public int Lvl = 1;
    public FunctionRes[] Fn = [];
}
