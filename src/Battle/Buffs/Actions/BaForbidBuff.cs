namespace Skirmish.Battle;

/// <summary>Removes all removable buffs from the owner and rejects new ones.</summary>
public sealed class BaForbidBuff : BuffAction
{
    protected override void OnStart()
    {
        Owner.Buff.ClearRemovableBuffs();
        Owner.Abnormity.Add(EntityAbnormityType.ForbidNormalBuff);
    }

    protected override void OnStop() => Owner.Abnormity.Remove(EntityAbnormityType.ForbidNormalBuff);
}
