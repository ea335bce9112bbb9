/*
 * Implements the battle view so that only terrain, decorations and born points get a visual. Calls
 * for effects, sounds, damage, texts and signals are accepted and ignored, so the battle can run
 * against this view unchanged.
 */
namespace Skirmish.Client;

/// <summary>Shows the terrain and nothing else.</summary>
internal sealed class PlainView : IBattleView
{
    public IEntityView CreateEntityView(Entity entity) => NoView.Instance;
    /// <summary>
    /// Null means that the owner has no visual.
    /// </summary>
    public IVisual? Attach(object owner) => owner switch
    {
        Terrain t => TerrainVisual.Create(t),
        Decoration t => TerrainVisual.Create(t),
        BornPoint b => BornPointPerformer.Create(b),
        _ => null,
    };
    public void Effect(in EffectCall call) { }
    /// <summary>
    /// Returns 0 for each call because no sound starts, which leaves StopSound nothing to do.
    /// </summary>
    public uint Sound(in SoundCall call) => 0;
    public void StopSound(uint handle) { }

    public void Damage(ComGameUnit unit, in AttackInfo info) { }
    public void Heal(ComGameUnit unit, long amount, Entity? causer) { }
    public void Score(Entity entity, int score) { }
    public void Text(TextKind kind, string key, Entity? about, int ms) { }
    public void MapMark(Vector2d pos, string path, int ms) { }
    public void Signal(BattlePlayer player, int id) { }
    public void PosSignal(BattlePlayer player, int x, int y) { }
    public void Expression(BattlePlayer player, int id) { }
    public void RoleRefused(BattlePlayer player) { }
}
