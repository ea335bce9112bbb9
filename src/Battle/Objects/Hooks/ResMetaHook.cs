namespace Skirmish.Battle;

/// <summary>Settings of a hook. Speeds are in units per second. The first matching action is used.</summary>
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
