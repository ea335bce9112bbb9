/*
 * Carries the ID of the path that ComBaseUnit looks up at initialization.
 */
namespace Skirmish.Battle;

public class BaseDynData : DynMeta
{
    public uint PathId;
}
