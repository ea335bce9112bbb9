namespace Skirmish.Battle;

/// <summary>Shakes the camera. The effect decreases with the distance.</summary>
[ResMeta(typeof(FnCameraShakeMeta))]
public sealed class FnCameraShake : Function<FnCameraShakeMeta>
{
    protected override bool Exec(FnCameraShakeMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var receiver = GameCommon.GetEntity(meta.Receiver, executor, target);
        var origin = GameCommon.GetEntity(meta.Pos, executor, target);
        if ((receiver != null || meta.Receiver == EntitySelection.None) && (origin != null || meta.Pos == EntitySelection.None))
            BattleHost.View.Shake(new ShakeCall(meta.Radius, meta.Time) { At = origin, For = receiver });

        return true;
    }
}

public class FnCameraShakeMeta
{
    /// <summary>The origin of the shake. <c>None</c> for the same strength everywhere.</summary>
    public EntitySelection Pos = EntitySelection.Executer;

    /// <summary>Only the player who controls this entity sees the effect. <c>None</c> for all players.</summary>
    public EntitySelection Receiver;
    public float Radius = 0.1f;
    public float Time = 0.1f;
}
