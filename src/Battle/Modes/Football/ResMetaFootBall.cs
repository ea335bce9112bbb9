/*
 * Plain data for a ball: one text setting for an effect, empty by default.
 */
namespace Skirmish.Battle;

public class ResMetaFootBall
{
    public string DestroyEffect = "";
}
