namespace Skirmish.Battle;

/// <summary>Marks the cells under its entity as covered by it. Neighbouring tiles show no edge towards these cells.</summary>
[ResMeta(typeof(ResTerrain))]
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComTerrain : ComBase<ResTerrain>
{
    private GridRect _cells;

    // Cells at the upper and right edges that the collider covers only partly are not included.
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        var box = Entity.Physics2D!.MainCollider.Aabb;
        var (min, max) = (FixedMathUtility.ToIntVec2(box.Min), FixedMathUtility.ToIntVec2(box.Max));
        _cells = Entity.GameContext.Map.GetRect(min.x, min.y, max.x, max.y);
        foreach (var grid in _cells)
            grid.TerrainEntity = Entity;
    }

    protected override void OnUninitialize()
    {
        foreach (var grid in _cells)
        {
            if (grid.TerrainEntity == Entity)
                grid.TerrainEntity = null;
        }

        _cells = default;
    }
}

public class ResTerrain;
