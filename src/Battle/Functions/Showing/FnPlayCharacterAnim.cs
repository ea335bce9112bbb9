/*
 * Resolves the entity chosen by the settings and passes the animation's name, layer mask and delay
 * to that entity's view.
 */
namespace Skirmish.Battle;

/// <summary>Plays an animation of an entity once.</summary>
[ResMeta(typeof(FnPlayCharacterAnimMeta))]
public sealed class FnPlayCharacterAnim : Function<FnPlayCharacterAnimMeta>
{
    protected override bool Exec(FnPlayCharacterAnimMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // Without an executor nothing plays, even if Ent selects an existing target. The false
        // result tells the caller that no animation was requested.
        if (executor == null || GameCommon.GetEntity(meta.Ent, executor, target) is not { } entity)
            return false;

        entity.View.PlayAnim(new AnimPlayInfo { Name = meta.AnimName, Mask = meta.Mask, Delay = meta.DelayTime });
        return true;
    }
}

public class FnPlayCharacterAnimMeta
{
    public EntitySelection Ent = EntitySelection.Target;
    [AnimationName] public string AnimName = "";

    /// <summary>The layers that pause while the animation plays.</summary>
    public AnimLayerMask Mask = AnimLayerMask.All;
    public float DelayTime;
}
