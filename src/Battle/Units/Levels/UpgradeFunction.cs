namespace Skirmish.Battle;

/// <summary>Functions that run when a level is reached.</summary>
public class UpgradeFunction
{
    public int Level;
    public FunctionRes[] Funcs = [];
}
