namespace Skirmish.Battle;

public class BindConditionEffect
{
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] BindFn = [];
    public FunctionRes[] UnbindFn = [];
}
