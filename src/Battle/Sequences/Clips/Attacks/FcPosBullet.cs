namespace Skirmish.Battle;

/// <summary>Fires bullets at positions.</summary>
[ResMeta(typeof(FcPosBulletMeta))]
public sealed class FcPosBullet : BulletClip<FcPosBullet, FcPosBulletMeta>
{
    public override void OnTick()
    {
        if (Meta.Owner.GetEntity(Param) is not { } owner)
            return;

        // TriggerClip has called a clip that acts at its end. Setting the state calls OnStop, and thereby this method again, which then
        // fires the bullets.
        if (State == FunctionClipState.Running && !Meta.Start)
        {
            State = FunctionClipState.Finish;
            return;
        }

        var info = CreateInfo(owner, Meta.Height);
        var ignored = Meta.IgnoreEnt.GetEntity(Param)?.Unit;
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            var data = BulletDynamicData.CreateBulletData(owner, Meta.Target.GetPos(Param, i));
            Fire(info, data with { IgnoreTarget = ignored }, i);
        }

        // If the clip was triggered before its start, this prevents that it fires again.
        State = FunctionClipState.Finish;
    }
}

public class FcPosBulletMeta : BulletClipMeta
{
    public FsParamIndex Owner;

    /// <summary>Read again for each bullet, from consecutive slots.</summary>
    public FsPosParam Target = new();
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex IgnoreEnt = FsParamIndex.Invalid;
    public long Height;
}
