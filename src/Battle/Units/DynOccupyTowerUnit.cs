namespace Skirmish.Battle;

/// <summary>The spawners that create more units for the team that holds the tower, and how many more.</summary>
public class DynOccupyTowerUnit : DynMeta
{
    public int SpawnCnt = 1;
    public uint[] BindSpawner = [];
}
