namespace Skirmish.Battle;

public class ResMetaHook
{
    public long PushSpeed;
    public long PullSpeed;
    public long MaxDistance;
    public HookEntityAction[] EntActions = [];
    public HookTerrainAction[] TerrainActions = [];
}
