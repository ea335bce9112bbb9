/*
 * Reads which option the entity's talent component holds for Level, and runs the action that Opts
 * assigns to it, or Def if nothing matches.
 */
namespace Skirmish.Battle;

/// <summary>Runs an action that depends on the player's choice at a talent level.</summary>
[ResMeta(typeof(FcCheckTalentChoiceMeta))]
public sealed class FcCheckTalentChoice : FunctionClipTick<FcCheckTalentChoice, FcCheckTalentChoiceMeta>
{
    public override void OnTick() => FindAction().DoAction(this);

    /// <summary>
    /// Any of these actions may be picked on the tick, so all are prepared.
    /// </summary>
    protected override void Warmup(FcCheckTalentChoiceMeta meta, uint skinId)
    {
        meta.Def.Warmup(skinId);
        foreach (var option in meta.Opts)
            option.Act.Warmup(skinId);
    }

    /// <summary>
    /// Def also covers a missing entity or talent component. With entries for -1 and 2, a choice of
    /// -1 runs the first action and a choice of 1 runs Def.
    /// </summary>
    private FsAction FindAction()
    {
        if (Meta.Ent.GetEntity(Param)?.Talent is not { } talent)
            return Meta.Def;

        var choice = talent.GetChoice(Meta.Level);
        foreach (var option in Meta.Opts)
        {
            // If two entries have the same Opt, the earlier one wins.
            if (option.Opt == choice)
                return option.Act;
        }

        return Meta.Def;
    }
}

public class FcCheckTalentChoiceMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public int Level = 1;
    public OptionActionItem[] Opts = [];
    public FsAction Def = new();
}

public class OptionActionItem
{
    /// <summary>-1 if nothing was chosen.</summary>
    public int Opt;
    public FsAction Act = new();
}
