/*
 * Pairs a camp ID with the ID of a path.
 */
namespace Skirmish.Battle;

public class CampGridPath
{
    public uint CampId;
    public uint PathId;
}
