/*
 * Subscribes to the owner's suffer callback and runs the functions, with the owner as their
 * target, for hits that match the configured damage type and attack flag and then win a random
 * draw.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when its owner is attacked, with a given probability.</summary>
[ResMeta(typeof(SkillBeAttackedCastSkillFunctionMeta))]
public sealed class SkillBeAttackedCastSkillFunction : ReactionSkill
{
    private readonly ComGameUnit.SufferCallbackFunction _onSuffer;

    public SkillBeAttackedCastSkillFunction() => _onSuffer = OnSuffer;

    private SkillBeAttackedCastSkillFunctionMeta Meta => (SkillBeAttackedCastSkillFunctionMeta)Res.Meta!;

    protected override void OnInitialize() => Entity.Unit!.SufferCallback += _onSuffer;
    protected override void OnUninitialize() => Entity.Unit!.SufferCallback -= _onSuffer;

    private void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo atkInfo)
    {
        // The draw comes last so that only matching attacks take a number from the context's
        // shared random source. Moving it forward would change the results of everything that
        // draws later.
        if (sufferEnt == Entity && atkInfo.Matches(Meta.DmgType, Meta.AtkFlag)
            && Entity.GameContext.Random.Chance(Meta.TriggerProbability))
        {
            RunFunctions(Entity);
        }
    }
}

/// <summary>The first two conditions are ignored if they are 0.</summary>
public class SkillBeAttackedCastSkillFunctionMeta : ReactionSkillMeta
{
    public DamageTypeMask DmgType;
    public AttackFlag AtkFlag;
    public long TriggerProbability = 500_000;
}
