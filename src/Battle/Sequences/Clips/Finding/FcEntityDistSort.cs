/*
 * Gives the inherited sort its key; the reference position is by default that of the selected
 * entity.
 */
namespace Skirmish.Battle;

/// <summary>Sorts entities by their distance from a position.</summary>
[ResMeta(typeof(FcEntityDistSortMeta))]
public sealed class FcEntityDistSort : EntityValueSortClip<FcEntityDistSort, FcEntityDistSortMeta>
{
    /// <summary>
    /// Squares keep the order of distances, so no root is needed: 3 and 4 compare like 9 and 16.
    /// </summary>
    protected override long Measure(Entity entity) => Meta.Pos.GetVec(Param).SqrDistance(entity.Transform2D.Pos);
}

public class FcEntityDistSortMeta : EntityValueSortClipMeta
{
    public FsVecParam Pos = new() { Type = VecParamType.SelectedEntityPos };
}
