namespace Skirmish.Battle;

/// <summary>Shows a visual effect on an entity or at its position.</summary>
[ResMeta(typeof(FnArtEffectMeta))]
public sealed class FnArtEffect : Function<FnArtEffectMeta>
{
    protected override bool Exec(FnArtEffectMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (executor == null || GameCommon.GetEntity(meta.Pos, executor, target) is not { } entity)
            return false;

        BattleHost.View.Effect(meta, entity, executor);
        return true;
    }

    protected override void Warmup(FnArtEffectMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.ResPath, skinId, 1);
}

public class FnArtEffectMeta
{
    public EntitySelection Pos = EntitySelection.Target;

    /// <summary>The effect moves with the entity.</summary>
    public bool Attach = true;

    /// <summary>Height of the effect, as a fraction of the entity's visible height.</summary>
    public float Height;

    /// <summary>For attached effects, true keeps their own size on a scaled entity. For others, true applies the entity's scale.</summary>
    public bool AttachScale = true;
    public float Scale = 1;
    public string ResPath = "";
    public float Time = 2;

    /// <summary>Does not show the effect if the entity is off-screen.</summary>
    public bool Clip = true;

    /// <summary>Does not show the effect if the viewer's camp cannot see the position.</summary>
    public bool CheckView = true;
}
