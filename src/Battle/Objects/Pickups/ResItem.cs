namespace Skirmish.Battle;

public class ResItem
{
    public CampTypeMask Camp = CampTypeMask.AllCamp;
    public FunctionRes[] Functions = [];
}
