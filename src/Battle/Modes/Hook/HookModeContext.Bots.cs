namespace Skirmish.Battle;

/// <content>Bots throw hooks.</content>
public partial class HookModeContext
{
    private const long SearchRange = 15 * FixedMath.One;
    private const long MinDistance = 3 * FixedMath.One;
    private const int MaxTries = 3;

    /// <summary>Throws the hook at a target that it can catch. Better bots aim more precisely.</summary>
    public bool UserModeSkill(Entity entity)
    {
        if (FindHook(entity) is not { State: SkillState.Ready, Res.Meta: SkillHookMeta meta } hook
            || ComBase.GetComMeta<ResMetaPhysics2D>(meta.HookResId) is not { } body
            || ComBase.GetComMeta<ResMetaHook>(meta.HookResId) is not { } catches)
            return false;

        // In the view, height is added to the y axis.
        var pos = entity.Transform2D.Pos + new Vector2d(0, meta.Height);
        var found = CollisionMgr.GetObjectsIncircle<Entity>(
            pos, SearchRange, (int)entity.CampId, body.Cct, (uint)(body.TargetMask | body.TargetCMask));
        var target = Choose(entity, found, catches);
        found.RecycleToObjectPool();
        if (target == null)
            return false;

        var level = entity.OwnerPlayer?.AiLvl ?? 0;
        hook.AiCastSkill(target, (10 - level) * FixedMath.One / 12 + FixedMath.One / 10);
        return true;
    }

    private static Skill? FindHook(Entity entity)
    {
        foreach (var slot in entity.Skill?.Slots ?? [])
        {
            if (slot.Skill is { Res.Meta: SkillHookMeta } hook)
                return hook;
        }
        return null;
    }

    // Tries a few entities and returns the last one that matches.
    private Entity? Choose(Entity entity, List<Entity> found, ResMetaHook hook)
    {
        if (found.Count == 0)
            return null;

        Entity? target = null;
        var start = Random.NextInt(found.Count);
        for (var i = 0; i < MaxTries; i++)
        {
            var other = found[(start + i) % found.Count];
            if (other.CampId != entity.CampId
                && other.Transform2D.Pos.Distance(entity.Transform2D.Pos) >= MinDistance
                && IsCaught(entity, other, hook))
                target = other;
        }
        return target;
    }

    private bool IsCaught(Entity entity, Entity other, ResMetaHook hook)
    {
        foreach (var action in hook.EntActions)
        {
            if (TargetFilter.Check(action.Filter, this, entity, other))
                return true;
        }
        return false;
    }
}
