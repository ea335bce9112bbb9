namespace Skirmish.Battle;

/// <summary>Measures the interval of an aura. Also applies the buff of auras that players cast or switch.</summary>
public struct AurasTimer
{
    private int _timeMs;

    public void Reset() => _timeMs = 0;

    /// <summary>Returns true once per interval.</summary>
    public bool Advance(int frameMs, int refreshTimeMs)
    {
        _timeMs += frameMs;
        if (_timeMs < refreshTimeMs)
            return false;

        _timeMs = 0;
        return true;
    }

    public static void ApplyBuff(Skill skill, long radius, uint buffResId)
    {
        var owner = skill.Entity;
        var entities = owner.GameContext.CollisionMgr.GetObjectsIncircle<Entity>(
            owner.Transform2D.Pos, radius, (int)owner.CampId, CampCheckType.All, (uint)PhysicsLayer.Unit);
        foreach (var ent in entities)
        {
            if (ent.Enabled && GameCommon.Check(skill.CampType, owner, ent) && GameCommon.Check(skill.TargetType, ent))
                ent.Buff.AddBuff(buffResId, skill.SkinId, owner, 1, 0);
        }

        entities.RecycleToObjectPool();
    }
}
