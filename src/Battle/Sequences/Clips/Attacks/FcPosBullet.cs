namespace Skirmish.Battle;

/// <summary>Fires bullets at places.</summary>
[ResMeta(typeof(FcPosBulletMeta))]
public sealed class FcPosBullet : BulletClip<FcPosBullet, FcPosBulletMeta>
{
    public override void OnTick()
    {
        if (Meta.Owner.GetEntity(Param) is not { } owner)
            return;

        // Triggered before its end, it ends now and fires by that.
        if (State == FunctionClipState.Running && !Meta.Start)
        {
            State = FunctionClipState.Finish;
            return;
        }

        var info = Describe(owner, Meta.Height);
        var ignored = Meta.IgnoreEnt.GetEntity(Param)?.Unit;
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            var data = BulletDynamicData.CreateBulletData(owner, Meta.Target.GetPos(Param, i));
            Fire(info, data with { IgnoreTarget = ignored }, i);
        }

        // Also when it was triggered before its time.
        State = FunctionClipState.Finish;
    }
}

public class FcPosBulletMeta : BulletClipMeta
{
    public FsParamIndex Owner;

    /// <summary>Read anew for each bullet, from one slot after the other.</summary>
    public FsPosParam Target = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;
    public long Height;
}
