namespace Skirmish.Battle;

/// <summary>Plays a sound; one that loops ends with the clip.</summary>
[ResMeta(typeof(FcPlayAduioMeta))]
public sealed class FcPlayAduio : FunctionClip<FcPlayAduio, FcPlayAduioMeta>
{
    private uint _sound;

    public override void OnStart()
    {
        _sound = 0;
        var entity = Meta.Pos.GetEntity(Param);
        if (entity == null && Meta.Pos != FsParamIndex.Invalid)
            return;

        _sound = BattleHost.View.Sound(new SoundCall(Meta.AudioRes, Sequnece.SkinId)
        {
            On = Meta.Attach ? entity : null,
            Pos = entity?.Transform2D.Pos ?? Vector2d.Zero,
            Everywhere = entity == null,
            By = Meta.CheckView && !Meta.Loop ? entity : null,
            Loop = Meta.Loop,
            Volume = Meta.Volume,
        });
    }

    public override void OnStop()
    {
        if (Meta.Loop && _sound != 0)
            BattleHost.View.StopSound(_sound);
    }

    protected override void Warmup(FcPlayAduioMeta meta, uint skinId) => Warmupper.WarmupAudio(meta.AudioRes, skinId);
}

public class FcPlayAduioMeta
{
    public string AudioRes = "";
    public float Volume = 1;

    /// <summary>Invalid: heard wherever the player is.</summary>
    public FsParamIndex Pos;

    /// <summary>Moves with the entity.</summary>
    public bool Attach;
    public bool Loop;

    /// <summary>Left out where the watched camp has no sight, unless it loops.</summary>
    public bool CheckView = true;
}
