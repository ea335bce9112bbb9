namespace Skirmish.Battle;

public class BornPointInfo
{
    public uint GroupId = 1;
    public uint Id;
    public int UnlockSec = 10;
    public BornPointShape Shape = BornPointShape.Rect;
    public bool ShowEntity = true;
    [MapPlace] public Vector2d Pos;
    public Vector2d Size = Vector2d.One;
}
