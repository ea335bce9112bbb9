namespace Skirmish.Battle;

/// <summary>
/// Wraps the view of a battle, and catches its exceptions. An exception would abort the simulation frame, and this client would be out of
/// sync from then on.
/// </summary>
internal sealed class GuardedView(IBattleView view) : IBattleView
{
    public IEntityView CreateEntityView(Entity entity) =>
        Get(entity, static (view, entity) => view.CreateEntityView(entity)) is { } inner ? new GuardedEntityView(inner) : NoView.Instance;

    public IVisual? Attach(object owner) =>
        Get(owner, static (view, owner) => view.Attach(owner)) is { } inner ? new GuardedVisual(inner) : null;

    public void Effect(in EffectCall call) => Show(call, static (view, call) => view.Effect(call));

    public void Effect(FnArtEffectMeta effect, Entity on, Entity by) =>
        Show((effect, on, by), static (view, call) => view.Effect(call.effect, call.on, call.by));

    public uint Sound(in SoundCall call) => Get(call, static (view, call) => view.Sound(call));
    public void StopSound(uint handle) => Show(handle, static (view, handle) => view.StopSound(handle));
    public void Shake(in ShakeCall call) => Show(call, static (view, call) => view.Shake(call));

    public void Damage(ComGameUnit unit, in AttackInfo info) =>
        Show((unit, info), static (view, hit) => view.Damage(hit.unit, hit.info));

    public void Heal(ComGameUnit unit, long amount, Entity? causer) =>
        Show((unit, amount, causer), static (view, cure) => view.Heal(cure.unit, cure.amount, cure.causer));

    public void Score(Entity entity, int score) =>
        Show((entity, score), static (view, gain) => view.Score(gain.entity, gain.score));

    public void Text(TextKind kind, string key, Entity? about, int ms) =>
        Show((kind, key, about, ms), static (view, text) => view.Text(text.kind, text.key, text.about, text.ms));

    public void MapMark(Vector2d pos, string path, int ms) =>
        Show((pos, path, ms), static (view, mark) => view.MapMark(mark.pos, mark.path, mark.ms));

    public void MapIcon(Entity entity, string path, CampTypeMask camps) =>
        Show((entity, path, camps), static (view, icon) => view.MapIcon(icon.entity, icon.path, icon.camps));

    public void Signal(BattlePlayer player, int id) =>
        Show((player, id), static (view, signal) => view.Signal(signal.player, signal.id));

    public void PosSignal(BattlePlayer player, int x, int y) =>
        Show((player, x, y), static (view, signal) => view.PosSignal(signal.player, signal.x, signal.y));

    public void Expression(BattlePlayer player, int id) =>
        Show((player, id), static (view, face) => view.Expression(face.player, face.id));

    public void RoleRefused(BattlePlayer player) => Show(player, static (view, player) => view.RoleRefused(player));

    private void Show<T>(T value, Action<IBattleView, T> show) => Guard.Run(view, value, show);

    private TResult? Get<T, TResult>(T value, Func<IBattleView, T, TResult> get)
    {
        try
        {
            return get(view, value);
        }
        catch (Exception e)
        {
            Guard.Report(e);
            return default;
        }
    }
}
