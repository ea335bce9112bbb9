namespace Skirmish.Battle;

/// <summary>Units can walk in its direction and across it, but not against it.</summary>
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
