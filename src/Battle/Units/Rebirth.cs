namespace Skirmish.Battle;

/// <summary>Instead of dying, the unit is disabled for a while, and then revived with part of its hit points.</summary>
public static class Rebirth
{
    private const float EffectTime = 2;

    public static void Begin(Entity entity, uint buffId, int buffLevel)
    {
        entity.Unit!.HpAttr.SetBaseValue(1, entity);
        entity.Buff.ClearRemovableBuffs();
        entity.Buff.AddBuff(buffId, entity.SkinId, entity, buffLevel, 0);
        entity.Physics2D!.AddDisable();
        entity.GetComponent<ComCarryPackage>()?.Drop();
        entity.GetComponent<ComPropPackage>()?.DropAllProps();

        // Breaking the cast lets effects that have replaced a skill restore it.
        foreach (var skill in entity.Skill?.Skills.ToArray() ?? [])
            skill.Break();
    }

    public static void End(Entity entity, uint buffId, long hpRatio)
    {
        entity.Buff.RemoveBuff(buffId, entity);
        entity.Physics2D!.RemoveDisable();
        var hp = FixedMath.FixMul(entity.Unit!.HpAttr.MaxValue, hpRatio);
        entity.Unit.HpAttr.SetBaseValue(FixedMath.FixMul(hp, entity.Attr.GetAttrValue(AttrType.HpRecoverRatio)), entity);

        BattleHost.View.Effect(new EffectCall(GameConfig.Instance.RebirthEffect, 0, EffectTime) { On = entity, By = entity });
        BattleHost.View.Sound(new SoundCall(GameConfig.Instance.RebirthAudio, 0) { On = entity, By = entity });
    }
}
