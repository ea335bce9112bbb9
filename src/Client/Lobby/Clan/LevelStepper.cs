namespace Skirmish.Client;

/// <summary>Input for the minimum level of new clan members. Holding a button repeats it.</summary>
public sealed class LevelStepper : Component
{
    // In seconds.
    private const float Patience = 0.3f, Step = 0.05f;

    public InputField IptLvlLimit;
    public PointerMonitor PmLvlLimitDec, PmLvlLimitInc;

    private static uint Least => CorpsManager.OpenLevel;
    private static uint Most => Tables.MaxPlayerLevel;

    public uint Level
    {
        get;
        set
        {
            field = Math.Clamp(value, Least, Most);
            IptLvlLimit.Text = $"{field}";
        }
    }

    protected override void OnCreate() =>
        IptLvlLimit.EndEdit.Add(text => Level = uint.TryParse(text, out var level) ? level : Level);

    protected override void OnLateUpdate()
    {
        if (GoesOn(PmLvlLimitDec))
            OnDecLvlLimit();
        if (GoesOn(PmLvlLimitInc))
            OnIncLvlLimit();
    }

    private static bool GoesOn(PointerMonitor button)
    {
        if (!button.Pressed || Clock.RealTime - button.PressStartTime <= Patience)
            return false;
        button.PressStartTime += Step;
        return true;
    }

    [Control] private void OnDecLvlLimit() => Level = Level > Least ? Level - 1 : Most;

    [Control] private void OnIncLvlLimit() => Level = Level < Most ? Level + 1 : Least;
}
