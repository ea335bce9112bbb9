namespace Skirmish.Battle;

/// <summary>Fastens its entity to any other one, with functions for the moments when that begins and ends.</summary>
[ResMeta(typeof(ResMetaBinder))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComBinder : ComFollower<ResMetaBinder>
{
    private BindConditionEffect? _effect;

    public Entity? Target
    {
        get => Leader;
        set
        {
            if (value == Leader)
                return;

            Unbind();
            if (value != null && Leader == null)
                Bind(value);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _effect = null;
    }

    protected override void OnUninitialize()
    {
        Unbind();
        Unfollow();
    }

    protected override TransformType GetMoveType(TransformType its) => Meta.Tt;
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

        // The functions may have bound it anew.
        if (Leader != target)
            return;

        Unfollow();
        Entity.Transform2D.HeightPos = 0;
    }
}
