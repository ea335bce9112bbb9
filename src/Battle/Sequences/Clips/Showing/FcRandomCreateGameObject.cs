namespace Skirmish.Battle;

/// <summary>Shows a random one of several visuals.</summary>
[ResMeta(typeof(FcRandomCreateGameObjectMeta))]
public sealed class FcRandomCreateGameObject : SceneObjectClip<FcRandomCreateGameObject, FcRandomCreateGameObjectMeta>
{
    private string _path = "";

    public override string Path => _path;

    public override void OnStart()
    {
        // Drawn even if the visual is not shown, so that the random numbers stay in sync on all clients.
        _path = Meta.EffectRes is [] ? "" : Meta.EffectRes[Context.Random.NextInt(Meta.EffectRes.Length)];
        base.OnStart();
    }

    protected override void Warmup(FcRandomCreateGameObjectMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.EffectRes, skinId);
}

public class FcRandomCreateGameObjectMeta : TurnedObjectMeta
{
    public string[] EffectRes = [];
}
