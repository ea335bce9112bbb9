/*
 * Edits a copy of a light's record: Load turns the direction into the node's rotation, and
 * DoUpdate reads position and direction back. OnCreate must run before DoUpdate, as it sets
 * _light.
 */
namespace Skirmish.Client;

/// <summary>A light of the map's scene. Its node points in the direction of the light.</summary>
public sealed class LightConfigWrapper : MapConfigItemWrapper
{
    private Light2D _light = null!;

    public LightConfig? Config { get; private set; }
    public bool IsMainLight { get; private set; }

    public void Load(LightConfig cfg, bool main)
    {
        Config = Utility.JsonCopy(cfg)!;
        IsMainLight = main;
        var dir = Vector3.Normalize(cfg.Dir.ToVector3());
        // Yaw and pitch that turn the z axis to dir; Asin needs the unit length. For a Dir of (0,
        // -2, 0), dir is (0, -1, 0), yaw 0 and pitch 90 degrees.
        var rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(dir.X, dir.Z), -MathF.Asin(dir.Y), 0);
        SceneNode.Place(SceneNode.Parent, cfg.Pos.ToVector3(), Vector3.Zero, rotation);
    }

    public override void DoUpdate()
    {
        if (Config != null)
            (Config.Pos, Config.Dir) = (new(SceneNode.LocalPosition), new(_light.Direction));
    }

    protected override void OnCreate() => _light = SceneNode.GetOrAdd<Light2D>();
}
