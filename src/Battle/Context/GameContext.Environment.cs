namespace Skirmish.Battle;

/// <content>What stands around the players: modules, map and managers.</content>
public partial class GameContext
{
    private readonly List<GameContextModule> _moduleList = [];

    /// <summary>The first module of the class, or none.</summary>
    public T? QueryModule<T>()
        where T : class
    {
        foreach (var module in _moduleList)
        {
            if (module is T found)
                return found;
        }

        return null;
    }

    /// <summary>How roles are chosen where the map does not say it.</summary>
    public virtual GameOptions GetDefaultOption() => new();

    protected virtual void LoadEnvironment()
    {
        FunctionManager.Reset();
        LimitTimeRoles.AddRange(CreateInfo.LimitTimeRoles);
        LoadOption(CreateInfo.MapConfig);
        AiMgr.Initialize(this);
        CollisionMgr.Initialize(CreateInfo.MapConfig.Width, CreateInfo.MapConfig.Height, (uint)CreateInfo.MapConfig.EdgeMask);
        EntityMgr.Initialize(this);
        PlayerMgr.Initialize(this);
        FuncSeqMgr.Initialize(this);
        Statistics.Initialize(this);

        // Before the map: the components of its entities register with the update module.
        LoadModules();
        Map.Initialize(this, CreateInfo);
    }

    protected virtual void UnloadEnvironment() => RunAll(
        ClearAllCoroutines,
        UnloadModules,
        Statistics.Uninitialize,
        FuncSeqMgr.Uninitialize,
        EntityMgr.Uninitialize,
        CollisionMgr.Uninitialize,
        Map.Uninitialize,
        AiMgr.Uninitialize);

    /// <summary>A step that fails keeps none of the later ones from running: the next battle would meet what they leave.</summary>
    private static void RunAll(params ReadOnlySpan<Action> steps)
    {
        foreach (var step in steps)
        {
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"The battle could not be cleared up, {step.Method.DeclaringType?.Name}.{step.Method.Name}");
            }
        }
    }

    private void LoadOption(MapConfig map)
    {
        Options.Set(map.ModifyOption ? map.Option : GetDefaultOption());
        if (CreateInfo.RolesAtOnce && Options.RoleChooseType == RoleChooseType.ChooseAtHome)
            Options.RoleChooseType = RoleChooseType.RandomOnStart;
        Options.RoleList.RemoveAll(role => !CreateInfo.ValidRoles.Contains(role));
    }

    private void LoadModules()
    {
        foreach (var type in TypeFactory.GetTypes(typeof(GameContextModule)))
        {
            var module = (GameContextModule)TypeFactory.CreateInstance(type)!;
            _moduleList.Add(module);
            module.Initialize(this);
        }
    }

    /// <summary>The last one first.</summary>
    private void UnloadModules()
    {
        while (_moduleList.Count > 0)
        {
            var module = _moduleList[^1];
            _moduleList.RemoveAt(_moduleList.Count - 1);
            module.Uninitialize();
        }
    }

    private static void EmptyPools()
    {
        ObjectPoolManager.Clear();
        ResMetaManager<SurfaceDefine>.Instance.Reload();
    }
}
