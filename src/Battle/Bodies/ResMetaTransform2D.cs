/*
 * Holds transform settings; Height and HideInBush start at zero and false, unlike the other
 * fields.
 */
namespace Skirmish.Battle;

public class ResMetaTransform2D
{
    public long HudHeight = 2_000_000;
    public long Height;
    public long Scale = 1_000_000;
    public bool ViewClip = true;
    public bool HideInBush;
}
