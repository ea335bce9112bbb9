namespace Skirmish.Battle;

/// <summary>Shows an effect on an entity or where it stands.</summary>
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

    /// <summary>Moves with the entity.</summary>
    public bool Attach = true;

    /// <summary>A share of the height that the entity is drawn with.</summary>
    public float Height;

    /// <summary>Attached: keeps its own size on a scaled entity. Otherwise: takes the entity's scale.</summary>
    public bool AttachScale = true;
    public float Scale = 1;
    public string ResPath = "";
    public float Time = 2;

    /// <summary>Left out while the entity is outside the picture.</summary>
    public bool Clip = true;

    /// <summary>Left out where the watched camp has no sight.</summary>
    public bool CheckView = true;
}
