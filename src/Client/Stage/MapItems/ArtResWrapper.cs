/*
 * Shows a decoration at its record's position plus a parallax offset that depends on the camera.
 * Reload and RefreshCamera carry the record to the node, and DoUpdate carries edits of the node
 * back with the offset taken off. PlaceAt, shared by all three, clears Moved, so that placements
 * made here don't count as edits.
 */
namespace Skirmish.Client;

/// <summary>A decoration with its parallax depth. Changes the record directly.</summary>
public sealed class ArtResWrapper : MapConfigItemWrapper
{
    private Vector2 _camPos;
    private long _dist;
    private SpriteRenderer? _sprite;

    public override MapConfigItemLayer Layer => MapConfigItemLayer.Art;
    public ArtResConfig? Config { get; private set; }

    /// <summary>Parallax: distant decorations move with the camera, near ones against it.</summary>
    private Vector2 Offset => _camPos * (Dist - 1) / Dist;
    /// <summary>
    /// Needs Config to be set. With the camera at x = 10, a value of 2 gives an Offset of 5, 1
    /// gives 0 and 0.5 gives -10.
    /// </summary>
    private float Dist => FixedMath.FixToFloat(Config!.Dist);

    public void Reload(ArtResConfig cfg, Vector2 camPos)
    {
        Config = cfg;
        SceneNode.LocalAngle = FixedMath.FixToFloat(cfg.Rot);
        SceneNode.LocalScale = new(cfg.Scale.ToVector2(), 1);
        (_camPos, _dist) = (camPos, cfg.Dist);
        _sprite = SceneNode.GetBelow<SpriteRenderer>(inactive: true);
        if (_sprite)
            _sprite.Color = cfg.Color;
        // Comes last, since PlaceAt needs the sprite for its depth and clears Moved after the
        // angle and scale were set.
        PlaceAt(cfg.Pos.ToVector2() + Offset);
    }

    public override void DoUpdate()
    {
        if (Config == null)
            return;

        if (_sprite)
            _sprite.Color = Config.Color;
        if (!SceneNode.Moved && Config.Dist == _dist)
            return;

        _dist = Config.Dist;
        PlaceAt(SceneNode.LocalPosition.Flat);
        // Removes rotations around other axes.
        SceneNode.LocalAngle = SceneNode.LocalAngle;
        // Offset uses the new Dist, so a changed depth leaves the decoration where it is seen and
        // alters Config.Pos instead.
        Config.Pos = ToLogic(SceneNode.LocalPosition.Flat - Offset);
        Config.Scale = ToLogic(SceneNode.LocalScale.Flat);
        Config.Rot = FixedMath.FloatToFix(SceneNode.LocalAngle);
        SceneNode.Moved = false;
    }

    /// <summary>Called when the camera of the map editor has moved.</summary>
    public void RefreshCamera(Vector2 camPos)
    {
        if (Config == null || camPos == _camPos)
            return;

        _camPos = camPos;
        PlaceAt(Config.Pos.ToVector2() + Offset);
    }

    public override bool ModifyByKeyCode(Key kc) => TurnByKey(kc);

    private void PlaceAt(Vector2 pos)
    {
        var depth = SceneUtility.GetZOffset(_sprite) + Dist - 1;
        SceneNode.LocalPosition = SceneUtility.LogicToScenePos(pos) + new Vector3(0, 0, depth);
        SceneNode.Moved = false;
    }
}
