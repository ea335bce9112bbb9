namespace Skirmish.Client;

/// <summary>The ring around the local player's fighter, with an arrow for the movement direction, and a mark above the name.</summary>
[ResourceConfig("AbRes/Indicator/MoveIndicator")]
public sealed class MoveIndicator : PrefabInstance<MoveIndicator>
{
    private const float DegreesPerSecond = 720;

    /// <summary>Rotated to the movement direction.</summary>
    public SceneNode RootNode;

    /// <summary>Scaled to the height of the fighter. Hidden if the fighter is invisible or dead.</summary>
    public SceneNode ScaleNode;
    public SceneNode RadiusNode;

    private float _currentAngle;
    private float _destAngle;

    protected override void OnLateUpdate()
    {
        if (GameStuff.HostEntity is not { Performer: { } performer, Unit.IsAlive: true } host
            || host.Abnormity.Check(EntityAbnormityType.Invisable))
        {
            ScaleNode.SetActive(false);
            return;
        }

        var moving = BattleInput.Instance.CurrentValidMoveDir;
        if (!moving.IsZero())
            _destAngle = moving.ToVector2().Angle();
        _currentAngle = ScaleNode.Active ? Turn(_currentAngle, _destAngle, DegreesPerSecond * Clock.DeltaTime) : _destAngle;

        var height = performer.Height * FixedMath.FixToFloat(host.Transform2D.Scale);
        SceneNode.Position = performer.Pos + new Vector3(0, height / 2, 0);
        ScaleNode.SetActive(true);
        RootNode.LocalAngle = _currentAngle;
        ScaleNode.LocalScale = new(height);
        RadiusNode.LocalPosition = default;
    }

    /// <summary>Turns by at most this many degrees, in the shorter direction.</summary>
    public static float Turn(float from, float to, float maxDegrees)
    {
        var difference = Wrap(to - from + 180) - 180;
        return Wrap(from + Math.Clamp(difference, -maxDegrees, maxDegrees));
    }

    private static float Wrap(float angle) => angle - MathF.Floor(angle / 360) * 360;
}
