namespace Skirmish.Battle;

/// <summary>Plays a sound. A looping sound stops at the end of the clip.</summary>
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

    /// <summary>The entity at which the sound is played. Invalid for the same volume everywhere.</summary>
    public FsParamIndex Pos;

    /// <summary>The sound moves with the entity.</summary>
    public bool Attach;
    public bool Loop;

    /// <summary>Skips the sound if the observed team cannot see the position, unless it loops.</summary>
    public bool CheckView = true;
}
