namespace Skirmish.Battle;

public sealed class EquipmentInput
{
    public bool Active;
    public Vector2d Direction;
}
