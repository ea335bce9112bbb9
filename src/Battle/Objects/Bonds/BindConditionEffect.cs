namespace Skirmish.Battle;

/// <summary>The functions that a <see cref="ComBinder"/> runs when it is attached to a matching target, and when it is detached.</summary>
public class BindConditionEffect
{
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] BindFn = [];
    public FunctionRes[] UnbindFn = [];
}
