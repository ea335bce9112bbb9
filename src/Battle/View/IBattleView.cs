namespace Skirmish.Battle;

/// <summary>All that a battle shows and sounds. Nothing comes back that steers the simulation.</summary>
public interface IBattleView
{
    /// <summary>Called once for each pooled entity object, at its first initialisation.</summary>
    IEntityView CreateEntityView(Entity entity);

    /// <summary>A look that lives as long as a thing of the battle: terrain, weather, a beam, an aura, a marker.</summary>
    IVisual? Attach(object owner);

    void Effect(in EffectCall call);

    /// <summary>An effect that a record describes in measures of the entity's look.</summary>
    void Effect(FnArtEffectMeta effect, Entity on, Entity by);

    /// <summary>Answers a handle for <see cref="StopSound"/>, 0 when nothing plays.</summary>
    uint Sound(in SoundCall call);
    void StopSound(uint handle);
    void Shake(in ShakeCall call);

    void Damage(ComGameUnit unit, in AttackInfo info);
    void Heal(ComGameUnit unit, long amount, Entity? causer);
    void Score(Entity entity, int score);
    void Text(TextKind kind, string key, Entity? about, int ms);
    void MapMark(Vector2d pos, string path, int ms);

    /// <summary>
    /// An icon on the small map, where there is one. It follows the entity, for those who stand to it like this; for all
    /// without a camp.
    /// </summary>
    void MapIcon(Entity entity, string path, CampTypeMask camps)
    {
    }
    void Signal(BattlePlayer player, int id);
    void PosSignal(BattlePlayer player, int x, int y);
    void Expression(BattlePlayer player, int id);
    void RoleRefused(BattlePlayer player);
}

/// <summary>Where a text of the battle appears.</summary>
public enum TextKind
{
    OverEntity,
    Banner,

    /// <summary>Rises from the entity, and only the player who steers it is told.</summary>
    OwnState,

    /// <summary>A line that flies in. It may have a place for the name of whom it is about.</summary>
    FlyTips,
}
