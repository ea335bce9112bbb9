namespace Skirmish.Battle;

/// <summary>Wraps an <see cref="IEntityView"/>, and catches its exceptions.</summary>
public sealed class GuardedEntityView(IEntityView view) : IEntityView
{
    /// <summary>The wrapped view. Only for code that draws the battle.</summary>
    public IEntityView Inner => view;

    public void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info) =>
        Show((entity, res, info), static (view, args) => view.PreInitialize(args.entity, args.res, args.info));

    public void Initialize() => Show(0, static (view, _) => view.Initialize());
    public void OnEntityStateChange() => Show(0, static (view, _) => view.OnEntityStateChange());
    public void OnTransformChange() => Show(0, static (view, _) => view.OnTransformChange());
    public void Uninitialize() => Show(0, static (view, _) => view.Uninitialize());
    public void PostUninitialize() => Show(0, static (view, _) => view.PostUninitialize());

    public void PlayAnim(AnimPlayInfo anim) => Show(anim, static (view, anim) => view.PlayAnim(anim));

    public void StopAnim(string name, AnimLayer layer) =>
        Show((name, layer), static (view, anim) => view.StopAnim(anim.name, anim.layer));

    public void PlayAttackAnim(int trick, int ms) =>
        Show((trick, ms), static (view, attack) => view.PlayAttackAnim(attack.trick, attack.ms));

    public void AddAnimOverride(string src, string dest) =>
        Show((src, dest), static (view, anims) => view.AddAnimOverride(anims.src, anims.dest));

    public void RemoveAnimOverride(string src, string dest) =>
        Show((src, dest), static (view, anims) => view.RemoveAnimOverride(anims.src, anims.dest));

    public void ChangePerformerRes(PerformerChangeNode node) => Show(node, static (view, node) => view.ChangePerformerRes(node));
    public void RevertPerformerRes(PerformerChangeNode node) => Show(node, static (view, node) => view.RevertPerformerRes(node));

    private void Show<T>(T value, Action<IEntityView, T> show) => Guard.Run(view, value, show);
}
