namespace Skirmish.Battle;

public class ResComStateSwitch
{
    public string ComType = "";
    public bool InitState;
    public int DisableTimeMs = 1000;
    public int EnableTimeMs = 1000;
}
