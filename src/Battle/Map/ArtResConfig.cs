namespace Skirmish.Battle;

/// <summary>A decorative image on the map, which does not affect the simulation.</summary>
public class ArtResConfig
{
    public string ResPath = "";
    [MapPlace(AllowOutside = true)] public Vector2d Pos;
    public Vector2d Scale = Vector2d.One;
    public long Rot;
    public Color Color = Color.White;

    /// <summary>1.0 for images on the map. Images with greater values look farther away: they move less on the screen.</summary>
    public long Dist = 1_000_000;

    /// <summary>Units per second to the right. Images that leave the map return on its other side.</summary>
    public long VelX;
}
