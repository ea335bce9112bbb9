namespace Skirmish.Battle;

/// <summary>What happens when a hook catches something and when its pull ends.</summary>
public class HookAction
{
    public HookActionType Type;
    public FunctionRes[] Fn = [];
    public FunctionRes[] FnEnd = [];
    public bool Drop = true;
}
