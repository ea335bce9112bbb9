namespace Skirmish.Battle;

/// <summary>Compares the mode score of the player who owns the entity.</summary>
[ResMeta(typeof(TfModeScoreMeta))]
public sealed class TfModeScore : EntityFilter<TfModeScoreMeta>
{
    protected override bool Check(TfModeScoreMeta meta, Entity entity) =>
        entity.OwnerPlayer is { } player && GameCommon.Check(meta.Co, player.ModeScore, meta.Val);
}

public class TfModeScoreMeta : EntityFilterMeta
{
    public ComparisonOperator Co = ComparisonOperator.GreaterEqual;
    public int Val;
}
