// Unreachable: all map objects with a skeleton are units, which use CharacterPerformer
namespace Skirmish.Client;

/// <summary>
/// An object with a skeleton that plays a different animation depending on whether one of the entity's components is enabled.
/// </summary>
public sealed class SpineTriggerPerformer : EntityPerformer
{
    /// <summary>The class name of the component.</summary>
    public string BindCom = "";

    /// <summary>The animations for "disabled" and "enabled".</summary>
    public StateAnimCfg[] AnimCfgs = [];

    private PoolObjectHandle<ComBase> _bindCom;
    private SkeletonAnimation? _spine;
    private int _state = -1;

    private int CurrentState => _bindCom.Value is { Enabled: true } ? 1 : 0;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        if (_bindCom.HasValue)
            SetState(CurrentState);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _spine = SceneNode.Get<SkeletonAnimation>();
    }

    protected override void OnInitialize()
    {
        _bindCom = _entity.GetComponent(BindCom);
        SetState(CurrentState);
    }

    protected override void OnUninitialize()
    {
        CancelDelay(DoIdleAnim);
        _bindCom = null;
        _state = -1;
    }

    private void SetState(int state)
    {
        if (state == _state)
            return;

        _state = state;
        if (!_spine || _spine.state is not { } anims || state >= AnimCfgs.Length)
            return;

        CancelDelay(DoIdleAnim);
        var config = AnimCfgs[state];
        if (config is { AnimName: not "", Loop: true })
        {
            anims.Set(0, config.AnimName, loop: true);
            return;
        }
        anims.Clear(0);
        if (config.AnimName != "")
            Delay(DoIdleAnim, config.NextPause);
    }

    /// <summary>Plays the animation once, and schedules the next time.</summary>
    private void DoIdleAnim()
    {
        var config = AnimCfgs[_state];
        _spine!.state!.Set(0, config.AnimName, loop: false);
        Delay(DoIdleAnim, config.NextPause);
    }

    [TemplatePart]
    public sealed class StateAnimCfg
    {
        public string AnimName = "";
        public bool Loop;

        /// <summary>Seconds between two runs of an animation that does not loop, chosen randomly.</summary>
        public float ItvlMin = 3, ItvlMax = 10;

        internal float NextPause => float.Lerp(ItvlMin, ItvlMax, Random.Shared.NextSingle());
    }
}
