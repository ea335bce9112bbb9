namespace Skirmish.Battle;

/// <summary>Periodically disables and enables another component of its entity.</summary>
[ResMeta(typeof(ResComStateSwitch))]
[DynMeta(typeof(DynComStateSwitch))]
public sealed class ComComStateSwitch : ComBase<ResComStateSwitch>, IFrameUpdator
{
    private ComBase? _com;
    private bool _comEnable;

    // The time within the cycle. Negative during the initial delay.
    private int _timeMs;

    public void UpdateFrame()
    {
        _timeMs += FrameSynchr.MsPerFrame;
        RefreshComState();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _com = Entity.GetComponent(Meta.ComType);
        _comEnable = true;
        _timeMs = -(createInfo.GetMeta<DynComStateSwitch>()?.DelayMs ?? 0);
    }

    protected override void OnUninitialize()
    {
        _com = null;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        RefreshComState();
    }

    private void RefreshComState()
    {
        var enable = IsEnabledPhase();
        if (_com == null || enable == _comEnable)
            return;

        // The component may also be disabled by others. It is enabled only when all have released it.
        _comEnable = enable;
        _com.ModifySelfEnable(enable);
    }

    private bool IsEnabledPhase()
    {
        if (_timeMs < 0)
            return Meta.InitState;

        _timeMs = (int)FixedMath.Remainder(_timeMs, Meta.DisableTimeMs + Meta.EnableTimeMs);
        return Meta.InitState ? _timeMs < Meta.EnableTimeMs : _timeMs >= Meta.DisableTimeMs;
    }
}
