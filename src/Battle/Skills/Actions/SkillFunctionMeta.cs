namespace Skirmish.Battle;

public class SkillFunctionMeta
{
    public int TimeMs;
    public int DelayMs;
    public FunctionRes[] Funcs = [];
    public string Effect = "";
}
