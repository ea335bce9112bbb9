namespace Skirmish.Battle;

public class LightConfig
{
    public int LightType = 1;
    public Vector3d Pos;
    public Vector3d Dir = new(-200_000, -200_000, 800_000);
}
