namespace Skirmish.Battle;

public class ResAuras
{
    public int DefaultIdx;
    public AurasItem[] Items = [];
}
