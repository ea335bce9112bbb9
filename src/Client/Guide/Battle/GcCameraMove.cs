/*
 * Moves a camera lock in a straight line to the configured position; reading IsOver is what
 * advances it.
 */
namespace Skirmish.Client;

public sealed class GcCameraMove : GuideWait<GcCameraMoveMeta>
{
    private GuideCameraLock _lock = null!;
    private Vector2 _pos;

    protected override bool IsOver
    {
        get
        {
            var (offset, step) = (Meta.Pos - _pos, Meta.Speed * Clock.DeltaTime);
            // Ending within two steps avoids overshooting and normalizing a zero offset: with a
            // step of 0.5 it ends at distance 1.
            if (!Guide.HasCameraLock(_lock) || offset.Length() <= 2 * step)
                return true;
            _pos += Vector2.Normalize(offset) * step;
            return false;
        }
    }

    protected override void OnStart()
    {
        // Reads _pos at each call, so later steps move the camera.
        _lock = new(() => new(0, null, SceneUtility.LogicToScenePos(_pos), default));
        if (BattleCamera.Instance)
            _pos = BattleCamera.Instance.SceneNode.Position.Flat;
        Guide.AddCameraLock(_lock);
    }

    protected override void OnStop()
    {
        // A lock that has since replaced this one must stay.
        if (Guide.HasCameraLock(_lock))
            Guide.RemoveCameraLock();
    }
}
