namespace Skirmish.Battle;

/// <summary>Extension methods for cells and their layers.</summary>
public static class MapGridExt
{
    public static bool IsVisable(this MapGrid? grid, uint viewCamp) => grid?.HiddenLayer?.CheckCamp(viewCamp) ?? true;
    public static bool IsBushGrid(this MapGrid? grid) => grid?.HiddenLayer != null;
    public static bool HasGround(this PhysicsLayer layer) => (layer & (PhysicsLayer.Block | PhysicsLayer.Hole)) == 0;
}
