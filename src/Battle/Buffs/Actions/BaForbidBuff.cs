namespace Skirmish.Battle;

/// <summary>Takes all removable buffs from the owner and keeps others off.</summary>
public sealed class BaForbidBuff : BuffAction
{
    protected override void OnStart()
    {
        Owner.Buff.ClearRemovableBuffs();
        Owner.Abnormity.Add(EntityAbnormityType.ForbidNormalBuff);
    }

    protected override void OnStop() => Owner.Abnormity.Remove(EntityAbnormityType.ForbidNormalBuff);
}
