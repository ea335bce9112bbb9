namespace Skirmish.Battle;

/// <summary>Speeds are in units a second. What the hook touches is looked up in order.</summary>
public class ResMetaHook : ICheckedRecord
{
    public long PushSpeed;
    public long PullSpeed;
    public long MaxDistance;
    public HookEntityAction[] EntActions = [];
    public HookTerrainAction[] TerrainActions = [];

    public IEnumerable<string> FindProblems()
    {
        if (PushSpeed <= 0 || PullSpeed <= 0)
            yield return "PushSpeed and PullSpeed must be above 0";
    }
}
