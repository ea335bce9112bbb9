namespace Skirmish.Battle;

public class ArtResConfig
{
    public string ResPath = "";
    [MapPlace(AllowOutside = true)] public Vector2d Pos;
    public Vector2d Scale = Vector2d.One;
    public long Rot;
    public Color Color = Color.White;
    public long Dist = 1_000_000;
    public long VelX;
}
