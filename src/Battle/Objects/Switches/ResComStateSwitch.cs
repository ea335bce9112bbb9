namespace Skirmish.Battle;

public class ResComStateSwitch : ICheckedRecord
{
    /// <summary>The class of the component, which has to come before the switch.</summary>
    [TypeSelector(typeof(ComBase))] public string ComType = "";

    /// <summary>Begins with the time in which the component is enabled.</summary>
    public bool InitState;
    public int DisableTimeMs = 1000;
    public int EnableTimeMs = 1000;

    public IEnumerable<string> FindProblems()
    {
        if (DisableTimeMs + EnableTimeMs <= 0)
            yield return "DisableTimeMs and EnableTimeMs leave no time to switch";
    }
}
