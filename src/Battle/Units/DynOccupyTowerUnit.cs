namespace Skirmish.Battle;

/// <summary>The spawners that a tower improves for its owner.</summary>
public class DynOccupyTowerUnit : DynMeta
{
    public int SpawnCnt = 1;
    public uint[] BindSpawner = [];
}
