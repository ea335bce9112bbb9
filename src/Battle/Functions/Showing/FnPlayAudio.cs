namespace Skirmish.Battle;

/// <summary>Plays a sound at an entity, or everywhere.</summary>
[ResMeta(typeof(FnPlayAudioMeta))]
public sealed class FnPlayAudio : Function<FnPlayAudioMeta>
{
    protected override bool Exec(FnPlayAudioMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var entity = GameCommon.GetEntity(meta.Pos, executor, target);
        if (entity == null && meta.Pos != EntitySelection.None)
            return false;

        BattleHost.View.Sound(new SoundCall(meta.Audio, executor?.SkinId ?? 0)
        {
            On = entity,
            By = meta.CheckView ? entity : null,
            NeedsSight = meta.CheckView && entity != null,
            Everywhere = entity == null,
            Volume = meta.Volume,
        });
        return true;
    }

    protected override void Warmup(FnPlayAudioMeta meta, uint skinId) => Warmupper.WarmupAudio(meta.Audio, skinId);
}

public class FnPlayAudioMeta
{
    /// <summary><c>None</c> to play the sound everywhere.</summary>
    public EntitySelection Pos = EntitySelection.Target;
    public string Audio = "";
    public float Volume = 1;

    /// <summary>Does not play the sound if the viewer's camp cannot see the position.</summary>
    public bool CheckView = true;
}
