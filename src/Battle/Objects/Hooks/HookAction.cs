namespace Skirmish.Battle;

/// <summary>Settings for what happens when a hook hits something, and when the pull ends.</summary>
public class HookAction
{
    public HookActionType Type;
    public FunctionRes[] Fn = [];
    public FunctionRes[] FnEnd = [];

    /// <summary>The pulled entity falls if it is over a hole when it is released.</summary>
    public bool Drop = true;
}
