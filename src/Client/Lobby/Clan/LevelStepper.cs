namespace Skirmish.Client;

/// <summary>Input for the minimum level of new clan members. Holding a button repeats it.</summary>
public sealed class LevelStepper : Component
{
    // In seconds.
    private const float RepeatDelay = 0.3f, RepeatInterval = 0.05f;

    public InputField IptLvlLimit;
    public PointerMonitor PmLvlLimitDec, PmLvlLimitInc;

    private static uint MinLevel => CorpsManager.OpenLevel;
    private static uint MaxLevel => Tables.MaxPlayerLevel;

    public uint Level
    {
        get;
        set
        {
            field = Math.Clamp(value, MinLevel, MaxLevel);
            IptLvlLimit.Text = $"{field}";
        }
    }

    protected override void OnCreate() =>
        IptLvlLimit.EndEdit.Add(text => Level = uint.TryParse(text, out var level) ? level : Level);

    protected override void OnLateUpdate()
    {
        if (IsRepeating(PmLvlLimitDec))
            OnDecLvlLimit();
        if (IsRepeating(PmLvlLimitInc))
            OnIncLvlLimit();
    }

    private static bool IsRepeating(PointerMonitor button)
    {
        if (!button.Pressed || Clock.RealTime - button.PressStartTime <= RepeatDelay)
            return false;
        button.PressStartTime += RepeatInterval;
        return true;
    }

    [Control] private void OnDecLvlLimit() => Level = Level > MinLevel ? Level - 1 : MaxLevel;

    [Control] private void OnIncLvlLimit() => Level = Level < MaxLevel ? Level + 1 : MinLevel;
}
