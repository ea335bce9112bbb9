namespace Skirmish.Battle;

/// <summary>
/// Path finding can lead in its direction and across it, but not against it. Not used yet: <see cref="Terrain.Create"/> creates conveyor
/// belts as plain terrain, which can be crossed in every direction.
/// </summary>
public sealed class TerrainConveyorBelt : Terrain
{
    public override bool CanPathAtDir(int dx, int dy) => Dir switch
    {
        Direction4.Right => dx >= 0,
        Direction4.Up => dy >= 0,
        Direction4.Left => dx <= 0,
        _ => dy <= 0,
    };
}
