/*
 * Looks up which option was chosen at one talent level and runs the first OptFns entry for it, or
 * DefFns if no entry matches. The functions get the unchanged executor and target.
 */
namespace Skirmish.Battle;

/// <summary>Runs different functions for each option of a talent level.</summary>
[ResMeta(typeof(FnCheckTalentMeta))]
public sealed class FnCheckTalent : Function<FnCheckTalentMeta>
{
    protected override bool Exec(FnCheckTalentMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // A missing entity is treated like one without talents, so DefFns run for it.
        var functions = FindFunctions(meta, GameCommon.GetEntity(meta.Tgt, executor, target)?.Talent);
        return FunctionManager.ExecFunction(functions, context, executor, target);
    }

    protected override void Warmup(FnCheckTalentMeta meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.DefFns, skinId);
        foreach (var option in meta.OptFns)
            Warmupper.WarmupFunction(option.Fns, skinId);
    }

    private static FunctionRes[] FindFunctions(FnCheckTalentMeta meta, ComTalent? talent)
    {
        // Null without talents, which equals no Opt and leads to DefFns. An entry with Opt -1
        // therefore needs an entity that has talents but no choice at this level.
        var choice = talent?.GetChoice(meta.Level);
        foreach (var option in meta.OptFns)
        {
            if (option.Opt == choice)
                return option.Fns;
        }

        return meta.DefFns;
    }
}

public class FnCheckTalentMeta
{
    public EntitySelection Tgt = EntitySelection.ExecuterOwner;
    public int Level = 1;
    public TalentOptionFunction[] OptFns = [];

    /// <summary>For all other options, and if the entity has no talents.</summary>
    public FunctionRes[] DefFns = [];
}

public class TalentOptionFunction
{
    /// <summary>-1 if no option was chosen.</summary>
    public int Opt;
    public FunctionRes[] Fns = [];
}
