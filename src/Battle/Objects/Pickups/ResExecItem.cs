namespace Skirmish.Battle;

public class ResExecItem
{
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Fn = [];
    public bool OneTime = true;
    [TextKey("BtnName_")] public string BtnKey = "";
}
