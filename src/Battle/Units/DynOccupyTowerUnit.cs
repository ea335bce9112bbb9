namespace Skirmish.Battle;

/// <summary>The spawners that a tower strengthens for whoever owns it.</summary>
public class DynOccupyTowerUnit : DynMeta
{
    public int SpawnCnt = 1;
    public uint[] BindSpawner = [];
}
