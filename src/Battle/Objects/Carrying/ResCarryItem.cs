namespace Skirmish.Battle;

public class ResCarryItem
{
    public long CarryHeight = 500_000;
    [ResId(typeof(BuffRes))] public uint BuffId;
    public FunctionRes[] FnCarry = [];
    public FunctionRes[] FnDrop = [];

    /// <summary>Run when the dropped item has landed. <see cref="FnDrop"/> runs when the carrier lets go of it.</summary>
    public FunctionRes[] FnDropDown = [];
    public long GravityRatio = 1_000_000;
    public CarryItemFlag Flag = CarryItemFlag.SelfCampCarry | CarryItemFlag.EnemyCampCarry;
}
