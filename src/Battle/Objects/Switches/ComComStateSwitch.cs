namespace Skirmish.Battle;

/// <summary>Switches another component of its entity off and on, again and again.</summary>
[ResMeta(typeof(ResComStateSwitch))]
[DynMeta(typeof(DynComStateSwitch))]
public sealed class ComComStateSwitch : ComBase, IFrameUpdator
{
    private ResComStateSwitch _meta = null!;
    private ComBase? _com;
    private bool _comEnable;

    // Within the cycle; below 0 while the entity still waits.
    private int _timeMs;

    public void UpdateFrame()
    {
        _timeMs += FrameSynchr.MsPerFrame;
        RefreshComState();
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        _meta = (ResComStateSwitch)resMeta!;
        _com = Entity.GetComponent(_meta.ComType);
        _comEnable = true;
        _timeMs = -(createInfo.GetMeta<DynComStateSwitch>()?.DelayMs ?? 0);
    }

    protected override void OnUninitialize()
    {
        _com = null;
        _meta = null!;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        RefreshComState();
    }

    private void RefreshComState()
    {
        var enable = GetPhase();
        if (_com == null || enable == _comEnable)
            return;

        // One vote among others: the component stays off as long as anyone else wants that.
        _comEnable = enable;
        _com.ModifySelfEnable(enable);
    }

    private bool GetPhase()
    {
        if (_timeMs < 0)
            return _meta.InitState;

        _timeMs = (int)FixedMath.Remainder(_timeMs, _meta.DisableTimeMs + _meta.EnableTimeMs);
        return _meta.InitState ? _timeMs < _meta.EnableTimeMs : _timeMs >= _meta.DisableTimeMs;
    }
}
