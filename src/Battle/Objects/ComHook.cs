namespace Skirmish.Battle;

/// <summary>A hook that flies out and brings back what it catches, or pulls its owner there.</summary>
[ResMeta(typeof(ResMetaHook))]
[DynMeta(typeof(ComHookDynMeta))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComHook : ComBase, IFrameUpdator
{
    /// <summary>The hook and the entity that it caught.</summary>
    public Action<ComHook, Entity>? HookEntityCallback;

    public void StartHookBack(HookAction? action, Entity? ent, Vector2d pos) => throw new NotSupportedException("ComHook.StartHookBack");
    public void EndHookBack() => throw new NotSupportedException("ComHook.EndHookBack");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComHook.Warmup");
    public void UpdateFrame() => throw new NotSupportedException("ComHook.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComHook.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComHook.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComHook.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComHook.OnDisable");
}
