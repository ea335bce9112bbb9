namespace Skirmish.Battle;

/// <content>Modules, map and managers of the battle.</content>
public partial class GameContext
{
    private readonly List<GameContextModule> _moduleList = [];

    /// <summary>The first module of this type. Null if there is none.</summary>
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

    /// <summary>The options for maps that do not define their own.</summary>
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

        // Must run before the map is initialized, because components of its entities register with the update module.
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

    /// <summary>Runs all steps even if one of them fails, so that nothing is left over for the next battle.</summary>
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
                Log.Exception(e, $"Cleaning up the battle failed in {step.Method.DeclaringType?.Name}.{step.Method.Name}");
            }
        }
    }

    private void LoadOption(MapConfig map)
    {
        Options.Set(map.ModifyOption ? map.Option : GetDefaultOption());
        if (CreateInfo.AutoAssignRoles && Options.RoleChooseType == RoleChooseType.ChooseAtHome)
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

    /// <summary>Unloads the modules in reverse order.</summary>
    private void UnloadModules()
    {
        while (_moduleList.Count > 0)
        {
            var module = _moduleList[^1];
            _moduleList.RemoveAt(_moduleList.Count - 1);
            module.Uninitialize();
        }
    }

    private static void ClearPools()
    {
        ObjectPoolManager.Clear();
        ResMetaManager<SurfaceDefine>.Instance.Reload();
    }
}
