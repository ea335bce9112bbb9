namespace Skirmish.Battle;

public class ResComStateSwitch : ICheckedRecord
{
    /// <summary>The type name of the component. It must come before the switch in the entity's list.</summary>
    [TypeSelector(typeof(ComBase))] public string ComType = "";

    /// <summary>The cycle starts with the enabled phase.</summary>
    public bool InitState;
    public int DisableTimeMs = 1000;
    public int EnableTimeMs = 1000;

    public IEnumerable<string> FindProblems()
    {
        if (DisableTimeMs + EnableTimeMs <= 0)
            yield return "DisableTimeMs and EnableTimeMs leave no time to switch";
    }
}
