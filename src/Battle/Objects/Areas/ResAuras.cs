namespace Skirmish.Battle;

public class ResAuras
{
    /// <summary>-1 for none.</summary>
    public int DefaultIdx;
    public AurasItem[] Items = [];
}
