/*
 * Describes one monster batch, from which DefenseModeContext draws kinds, positions and drops.
 */
namespace Skirmish.Battle;

public class BatchInfo
{
    public bool FixedPos;
    public int TypeCnt = 1;
    public int Count = 1;
    [ResId(typeof(EntityRes))] public uint[] EntIds = [0];
    public EntityIdWeight[] DropList = [];
}
