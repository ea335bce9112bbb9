namespace Skirmish.Battle;

/// <summary>Plays a sound at an entity, or for everybody.</summary>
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
            Everywhere = entity == null,
            Volume = meta.Volume,
        });
        return true;
    }

    protected override void Warmup(FnPlayAudioMeta meta, uint skinId) => Warmupper.WarmupAudio(meta.Audio, skinId);
}

public class FnPlayAudioMeta
{
    /// <summary>None: heard wherever the player is.</summary>
    public EntitySelection Pos = EntitySelection.Target;
    public string Audio = "";
    public float Volume = 1;

    /// <summary>Left out where the watched camp has no sight.</summary>
    public bool CheckView = true;
}
