/*
 * Gives derived actions the means to push the owner each frame, and handles the walking pause and
 * the looped animation around them. Overrides of OnStart and OnStop must call the base methods, or
 * the pause and the animation are not applied or not undone.
 */
namespace Skirmish.Battle;

/// <summary>Moves the owner against its will. Can also prevent it from walking.</summary>
public abstract class DragBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : DragBuffActionMeta
{
    public override BuffActionFlag Flag => PausesMove ? BuffActionFlag.Ctrl | BuffActionFlag.MoveLimit : 0;

    /// <summary>
    /// Must not change while the action runs, because OnStop reads it again to undo what OnStart
    /// added.
    /// </summary>
    protected abstract bool PausesMove { get; }

    /// <summary>Direction from the owner to the source.</summary>
    protected Vector2d DirTo(Entity source) => (source.Transform2D.Pos - Owner.Transform2D.Pos).Normalized;

    /// <summary>
    /// Speed is per second. Multiplying before dividing keeps the integer precision: speed 5000 at
    /// 40 ms per frame gives a step of 200.
    /// </summary>
    protected void Drag(Vector2d dir, long speed) =>
        Owner.Transform2D.ChangePosition(dir.FixMul(speed * Buff.FrameSynchr.MsPerFrame / 1000), TransformType.Effect, null);

    protected override void OnStart()
    {
        if (PausesMove)
            Owner.Abnormity.Add(EntityAbnormityType.PauseMove);
        if (Meta.Anim.Length > 0)
            Owner.View.PlayAnim(new AnimPlayInfo { Name = Meta.Anim, Mode = AnimMode.Loop });
    }

    protected override void OnStop()
    {
        if (PausesMove)
            Owner.Abnormity.Remove(EntityAbnormityType.PauseMove);
        if (Meta.Anim.Length > 0)
            Owner.View.StopAnim(Meta.Anim, AnimLayer.Main);
    }
}

public class DragBuffActionMeta
{
    [AnimationName] public string Anim = "";
}
