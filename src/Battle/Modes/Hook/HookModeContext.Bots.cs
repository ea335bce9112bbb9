/*
 * Lets a bot cast its hook skill. UserModeSkill needs a ready hook whose resource has both physics
 * and hook data, collects the entities around the throwing position that the hook's collision
 * masks allow, and leaves the choice to ChooseTarget, which samples a few of them and checks each
 * with CanCatch. It returns false without casting if any of these steps finds nothing.
 */
namespace Skirmish.Battle;

/// <content>Bots throw hooks.</content>
public partial class HookModeContext
{
    private const long SearchRange = 15 * FixedMath.One;
    /// <summary>
    /// Measured from the bot's own position, while the search circle is centered on the raised
    /// throwing position.
    /// </summary>
    private const long MinDistance = 3 * FixedMath.One;
    private const int MaxTries = 3;

    /// <summary>Throws the hook at a target that it can catch. Better bots aim more precisely.</summary>
    public bool UserModeSkill(Entity entity)
    {
        if (FindHook(entity) is not { State: SkillState.Ready, Res.Meta: SkillHookMeta meta } hook
            || ComBase.GetComMeta<ResMetaPhysics2D>(meta.HookResId) is not { } body
            || ComBase.GetComMeta<ResMetaHook>(meta.HookResId) is not { } hookMeta)
            return false;

        // In the view, height is added to the y axis.
        var pos = entity.Transform2D.Pos + new Vector2d(0, meta.Height);
        var candidates = CollisionMgr.GetObjectsIncircle<Entity>(
            pos, SearchRange, (int)entity.CampId, body.Cct, (uint)(body.TargetMask | body.TargetCMask));
        var target = ChooseTarget(entity, candidates, hookMeta);
        // The list goes back to the pool before the null check, so both outcomes return it. It
        // must not be read after this.
        candidates.RecycleToObjectPool();
        if (target == null)
            return false;

        // The second argument shrinks as the level rises: about 0.93 at level 0, 0.6 at level 4
        // and 0.1 at level 10. An entity without an owner counts as level 0.
        var level = entity.OwnerPlayer?.AiLvl ?? 0;
        hook.AiCastSkill(target, (10 - level) * FixedMath.One / 12 + FixedMath.One / 10);
        return true;
    }

    /// <summary>
    /// The skill must also be the one that its slot currently holds.
    /// </summary>
    private static Skill? FindHook(Entity entity) =>
        entity.Skill?.Skills.Find(static skill => skill.Res.Meta is SkillHookMeta && skill.Slot?.Skill == skill);

    // Tries a few entities and returns the last one that matches.
    private Entity? ChooseTarget(Entity entity, List<Entity> candidates, ResMetaHook hook)
    {
        if (candidates.Count == 0)
            return null;

        Entity? target = null;
        // The tries run on from a random index and wrap around: with 5 candidates and start 4,
        // they are 4, 0 and 1. With fewer than three candidates, some are checked twice, which
        // does not change the outcome.
        var start = Random.NextInt(candidates.Count);
        for (var i = 0; i < MaxTries; i++)
        {
            var candidate = candidates[(start + i) % candidates.Count];
            if (candidate.CampId != entity.CampId
                && candidate.Transform2D.Pos.Distance(entity.Transform2D.Pos) >= MinDistance
                && CanCatch(entity, candidate, hook))
                target = candidate;
        }
        return target;
    }

    /// <summary>
    /// One action whose filter accepts the target is enough. Without actions, nothing can be
    /// caught.
    /// </summary>
    private bool CanCatch(Entity entity, Entity target, ResMetaHook hook)
    {
        foreach (var action in hook.EntActions)
        {
            if (TargetFilter.Check(action.Filter, this, entity, target))
                return true;
        }
        return false;
    }
}
