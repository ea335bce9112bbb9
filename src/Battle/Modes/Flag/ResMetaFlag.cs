namespace Skirmish.Battle;

public class ResMetaFlag
{
    [ResId(typeof(BuffRes))] public uint BuffId;
}
