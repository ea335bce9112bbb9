/*
 * LookAt and StopLookAt only store the wish; MoveEyes carries it out whenever the skeleton updates
 * its local pose. A focus ratio between 0 and 1 scales the eye offsets, so the eyes leave and
 * regain their default positions gradually. The bones belong to one skeleton and are looked up
 * again after each reset.
 */
namespace Skirmish.Client;

/// <summary>Moves the eyes of a model toward a target, each within an ellipse.</summary>
public sealed class SpineLookAt : BaseLookAt
{
    private const float FocusPerSecond = 2;
    private const float TurnTime = 0.2f;

    public SkeletonAnimation SpineAnim;

    /// <summary>The bone names of the eyes.</summary>
    public string[] EyeNames = [];

    public Vector2 EyeHalfSize = new(0.5f, 0.5f);

    private Bone[] _eyes = [];
    private float _curFocusRatio;
    private Vector2 _curLookOffset;
    private Vector2 _lookOffset;
    private bool _focus;

    public override void LookAt(Vector2 offset) => (_focus, _lookOffset) = (true, offset);

    public override void StopLookAt() => (_focus, _lookOffset) = (false, default);

    protected override void OnCreate()
    {
        SpineAnim.OnReset += FindEyes;
        SpineAnim.UpdateLocal += MoveEyes;
        FindEyes(SpineAnim);
    }

    protected override void OnDestroy()
    {
        if (!SpineAnim)
            return;
        SpineAnim.OnReset -= FindEyes;
        SpineAnim.UpdateLocal -= MoveEyes;
    }

    private void FindEyes(SkeletonRenderer model) =>
        _eyes = [.. EyeNames.Select(name => model.skeleton?.FindBone(name)).OfType<Bone>()];

    // Called after the animations have set the default positions of the eyes.
    private void MoveEyes(SkeletonAnimation model)
    {
        // At 2 per second, gaining or losing focus fully takes half a second.
        var step = FocusPerSecond * Clock.DeltaTime;
        _curFocusRatio = Math.Clamp(_focus ? _curFocusRatio + step : _curFocusRatio - step, 0, 1);
        // A frame of 0.02 s covers a tenth of the remaining way.
        _curLookOffset = _curFocusRatio == 0
            ? default
            : Vector2.Lerp(_curLookOffset, _lookOffset, Math.Min(1, Clock.DeltaTime / TurnTime));
        foreach (var eye in _eyes)
        {
            // Added to the bone's setup position, not its current one, so offsets don't add up
            // over frames.
            var eyeOffset = _curFocusRatio
                * GetMaxOffset(_curLookOffset - Vector2.Transform(default, eye.World) * SceneNode.WorldScale.Flat);
            (eye.X, eye.Y) = (eye.Data.X + eyeOffset.X, eye.Data.Y + eyeOffset.Y);
        }
    }

    /// <summary>Returns the maximum offset of an eye in this direction.</summary>
    private Vector2 GetMaxOffset(Vector2 direction)
    {
        // Dividing by the half sizes turns the ellipse into a unit circle. For (3, 4) and half
        // sizes of 0.5 the length is 10, which gives (0.3, 0.4), a point on the edge.
        var length = (direction / EyeHalfSize).Length();
        return length > 0 ? direction / length : default;
    }
}
