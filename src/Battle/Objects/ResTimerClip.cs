namespace Skirmish.Battle;

public class ResTimerClip
{
    public int DelayMs;
    public int ItvlMs;
    public FunctionRes[] Func = [];
}
