namespace Skirmish.Battle;

/// <summary>Rotates its entity continuously, unless the entity is prevented from moving.</summary>
[ResMeta(typeof(ResMetaRotation))]
public sealed class ComRotation : ComBase<ResMetaRotation>, IFrameUpdator
{
    public void UpdateFrame()
    {
        if (Entity.Abnormity.CheckSelfCanMove())
            Entity.Transform2D.Angle += Meta.RotSpeed * FrameSynchr.MsPerFrame / 1000;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Move);
}

public class ResMetaRotation
{
    /// <summary>The rotation per second.</summary>
    [FixedRad] public long RotSpeed;
}
