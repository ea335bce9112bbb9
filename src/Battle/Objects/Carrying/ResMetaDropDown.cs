/*
 * Default starting height and speed per second for ComDropDown: 4,000,000 at 1,000,000 lasts four
 * seconds without a load.
 */
namespace Skirmish.Battle;

public class ResMetaDropDown
{
    public long Height = 4_000_000;
    public long Speed = 1_000_000;
}
