namespace Skirmish.Battle;

/// <summary>Displays a battle and plays its sounds. Its return values must not affect the simulation.</summary>
public interface IBattleView
{
    /// <summary>Called once for each pooled entity object, when it is initialized for the first time.</summary>
    IEntityView CreateEntityView(Entity entity);

    /// <summary>
    /// Creates the visual of a battle object, such as terrain, weather, a beam, an aura or a marker. The object must release it.
    /// </summary>
    IVisual? Attach(object owner);

    void Effect(in EffectCall call);

    /// <summary>Shows an effect from a record, with a size relative to the entity's model.</summary>
    void Effect(FnArtEffectMeta effect, Entity on, Entity by);

    /// <summary>Returns a handle for <see cref="StopSound"/>. 0 if no sound is played.</summary>
    uint Sound(in SoundCall call);
    void StopSound(uint handle);
    void Shake(in ShakeCall call);

    void Damage(ComGameUnit unit, in AttackInfo info);
    void Heal(ComGameUnit unit, long amount, Entity? causer);
    void Score(Entity entity, int score);
    void Text(TextKind kind, string key, Entity? about, int ms);
    void MapMark(Vector2d pos, string path, int ms);

    /// <summary>Shows an icon that follows the entity on the minimap, if the battle has a minimap.</summary>
    /// <param name="camps">
    /// Who sees the icon, as seen from the entity: for example, only its friends. <see cref="CampTypeMask.None"/> shows it to all players.
    /// </param>
    void MapIcon(Entity entity, string path, CampTypeMask camps)
    {
    }
    void Signal(BattlePlayer player, int id);
    void PosSignal(BattlePlayer player, int x, int y);
    void Expression(BattlePlayer player, int id);
    /// <summary>Called when the player has chosen a role that a teammate already has.</summary>
    void RoleRefused(BattlePlayer player);
}

/// <summary>Where a text is displayed.</summary>
public enum TextKind
{
    OverEntity,
    Banner,

    /// <summary>Rises from the entity. Only displayed to the player who controls it.</summary>
    OwnState,

    /// <summary>A line that slides in. It may have a placeholder for a name.</summary>
    FlyTips,
}
