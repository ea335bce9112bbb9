/*
 * Turns the arrows of a monster toward its movement and plays an effect when it dies. The death
 * handler is attached to the unit on initialization and detached on uninitialization, while the
 * arrows change only when a clip calls UpdateMoveEffects.
 */
namespace Skirmish.Client;

/// <summary>A monster with a death effect.</summary>
public sealed class MonsterPerformer : EntityPerformer
{
    private const float DeathEffectTime = 3;

    /// <summary>Rotated to the movement direction. Hidden while the monster does not move.</summary>
    [Optional] public SceneNode[] MoveDirEffects = [];

    public string DeathEffect = "";

    public override void Warmup() => Warmupper.WarmupArtRes(DeathEffect, 0, 1);

    /// <summary>Called by the model's clips.</summary>
    public void UpdateMoveEffects()
    {
        var moves = _entity.Movable is { IsMoving: true };
        // Multiplying by the world scale carries a mirrored axis into the angle. The angle is 0
        // for a direction along +Y, and (1, 0) gives -90 degrees around Z.
        var direction = moves ? _entity.Movable!.MovingDir.ToVector2() * SceneNode.WorldScale.Flat : default;
        foreach (var effect in MoveDirEffects)
        {
            effect.SetActive(moves);
            if (moves)
                effect.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-direction.X, direction.Y));
        }
    }

    protected override void OnInitialize() => _entity.Unit?.DeathCallback += OnDead;

    protected override void OnUninitialize() => _entity.Unit?.DeathCallback -= OnDead;

    private void OnDead(ComGameUnit unit, Entity? causer)
    {
        if (DeathEffect != "" && Ctrl.IsVisable)
            GameStuff.ShowEffect(DeathEffect, SceneNode.Position, SceneNode.LocalScale, Quaternion.Identity, DeathEffectTime);
    }
}
