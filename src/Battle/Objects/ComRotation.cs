namespace Skirmish.Battle;

/// <summary>Turns its entity all the time, as long as that may move.</summary>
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
    /// <summary>In a second.</summary>
    [FixedRad] public long RotSpeed;
}
