namespace Skirmish.Battle;

/// <summary>Attaches its entity to a target, and runs functions when it is attached and detached.</summary>
[ResMeta(typeof(ResMetaBinder))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComBinder : ComFollower<ResMetaBinder>
{
    private BindConditionEffect? _effect;
    private bool _ignoresTargetChanges;

    public Entity? Target
    {
        get => Leader;
        set
        {
            if (value == Leader || _ignoresTargetChanges)
                return;

            // The unbind functions may set another target. Ignore that if a new target is already given, or if the entity is being
            // destroyed.
            _ignoresTargetChanges = value != null || !Entity.Initialized;
            Unbind();
            _ignoresTargetChanges = false;
            if (value != null)
                Bind(value);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        (_effect, _ignoresTargetChanges) = (null, false);
    }

    protected override void OnUninitialize() => Target = null;

    protected override TransformType GetMoveType(TransformType leaderType) => Meta.Tt;
    protected override void OnLeaderDestroy(Entity leader) => Target = null;

    private void Bind(Entity target)
    {
        Follow(target);
        _effect = Array.Find(Meta.Effects, effect => TargetFilter.Check(effect.Filter, Entity.GameContext, Entity, target));
        FunctionManager.ExecFunction(_effect?.BindFn, Entity.GameContext, Entity, target);
    }

    private void Unbind()
    {
        if (Leader is not { } target)
            return;

        var effect = _effect;
        _effect = null;
        FunctionManager.ExecFunction(effect?.UnbindFn, Entity.GameContext, Entity, target);

        // The functions may have set another target.
        if (Leader != target)
            return;

        Unfollow();
        Entity.Transform2D.HeightPos = 0;
    }
}
