namespace Skirmish.Battle;

/// <summary>Shows one of several things.</summary>
[ResMeta(typeof(FcRandomCreateGameObjectMeta))]
public sealed class FcRandomCreateGameObject : SceneObjectClip<FcRandomCreateGameObject, FcRandomCreateGameObjectMeta>
{
    private string _path = "";

    public override string Path => _path;

    public override void OnStart()
    {
        // Drawn whether or not anybody will see it: all clients draw alike.
        _path = Meta.EffectRes is [] ? "" : Meta.EffectRes[Context.Random.NextInt(Meta.EffectRes.Length)];
        base.OnStart();
    }

    protected override void Warmup(FcRandomCreateGameObjectMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId);
}

public class FcRandomCreateGameObjectMeta : TurnedObjectMeta
{
    public string[] EffectRes = [];
}
