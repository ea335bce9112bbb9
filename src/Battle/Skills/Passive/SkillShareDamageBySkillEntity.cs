/*
 * Hooks into the owner's incoming attacks, counts the living entities in its skill group that may
 * share, and moves part of the damage to them through their own BeAttack. The owner keeps what is
 * left. The handler is registered from OnInitialize to OnUninitialize and does not look at the
 * skill's state.
 */
namespace Skirmish.Battle;

/// <summary>Distributes part of the damage to the entities that the owner's skills have created.</summary>
[ResMeta(typeof(SkillShareDamageBySkillEntityMeta))]
public sealed class SkillShareDamageBySkillEntity : AttackModifierSkill
{
    private readonly ComGameUnit.AttackModifier _onBeAttack;

    public SkillShareDamageBySkillEntity() => _onBeAttack = OnBeAttack;

    private SkillShareDamageBySkillEntityMeta Meta => (SkillShareDamageBySkillEntityMeta)Res.Meta!;

    protected override void OnInitialize() => Entity.Unit!.BeAttackModifiers += _onBeAttack;
    protected override void OnUninitialize() => Entity.Unit!.BeAttackModifiers -= _onBeAttack;

    private void OnBeAttack(ComGameUnit target, ref AttackInfo info)
    {
        if (!AppliesTo(info, target))
            return;

        var helpers = UnitSkills.EntityGroup.ChildList;
        var count = 0;
        for (var i = 0; i < helpers.Count; i++)
            count += CanShare(helpers[i]) ? 1 : 0;

        if (count == 0)
            return;

        // The cap keeps the owner's damage from going negative. With a ratio of 0.3, two helpers
        // take 0.3 each and leave 0.6 off the owner; four would reach 1.2, so they take 0.25 each
        // and the owner takes nothing.
        var totalRatio = Math.Min(FixedMath.One, count * Meta.ShareRatio);
        // Must be built before info.Damage is reduced below, since the shares are fractions of the
        // full damage.
        var sharedAttack = new AttackInfo(
            info.Attacker, FixedMath.FixMul(info.Damage, totalRatio / count), 0, Meta.ShareAtkType, AttackFlag.None, canKill: true);
        info.Damage = FixedMath.FixMul(info.Damage, FixedMath.One - totalRatio);
        // BeAttack can kill a helper and so shrink the list, hence the backward loop and the
        // repeated checks of index and helper.
        for (var i = helpers.Count - 1; i >= 0; i--)
        {
            if (i < helpers.Count && helpers[i] is { } helper && CanShare(helper))
                helper.Unit!.BeAttack(ref sharedAttack);
        }
    }

    private bool CanShare(Entity? ent) =>
        ent?.Unit is { IsAlive: true } && (Meta.ShareEntId.Length == 0 || Meta.ShareEntId.Contains(ent.ResID));
}

public class SkillShareDamageBySkillEntityMeta : AttackModifierSkillMeta
{
    /// <summary>The record ids of the entities that share the damage. Empty for all.</summary>
    [ResId(typeof(EntityRes))] public uint[] ShareEntId = [];

    /// <summary>The fraction of the damage that each entity takes.</summary>
    public long ShareRatio;
    public DamageType ShareAtkType = DamageType.Real;
}
