namespace Skirmish.Battle;

/// <summary>Waits for input on the button of the skill that runs the sequence, and stores where the player aimed.</summary>
[ResMeta(typeof(FcSkillInputMeta))]
public sealed class FcSkillInput : FunctionClip<FcSkillInput, FcSkillInputMeta>, ISkillInputReceiver
{
    FcSkillInputMeta ISkillInputReceiver.Meta => Meta;

    public string Name => Texts.Get($"FunctionSeq_{Sequnece.ResId}_SkillName");
    public string Desc => Texts.Get($"FunctionSeq_{Sequnece.ResId}_SkillDesc");
    public long Distance => Meta.Distance.GetLength(Param);
    public long Radius => Meta.Radius.GetLength(Param);
    public long Angle => Meta.Angle.GetRad(Param);
    public int CastCnt => Meta.CastCnt.GetInt(Param);
    public long Height => Meta.Height.GetLength(Param);

    private FunctionSeqSkillBase? Skill => Meta.SkillIndex.GetObject<FunctionSeqSkillBase>(Param);

    public override void OnStart() => Skill?.BeginWaitInput(this);
    public override void OnStop() => Skill?.EndWaitInput(this);

    public void OnInput(SkillInput input)
    {
        if (((int)Meta.CtrlFlag & 1 << (int)input.Type) == 0
            || !TargetFilter.Check(Meta.Filter, Context, Meta.Source.GetEntity(Param), Meta.Target.GetEntity(Param)))
            return;

        Store(input);
        Meta.InputAction.DoAction(this);
        if (State == FunctionClipState.Running)
            State = FunctionClipState.Finish;
    }

    protected override void Warmup(FcSkillInputMeta meta, uint skinId) => meta.InputAction.Warmup(skinId);

    private void Store(SkillInput input)
    {
        if (Meta.InputType is CastType.Direction or CastType.Pos)
            Param.SetVector((int)Meta.StoreIndex, input.DirAxis);
        else if (Meta.InputType == CastType.Unit)
            Param.SetEntity((int)Meta.StoreIndex, Context.EntityMgr.GetEntity(input.TargetId));
    }
}

/// <summary>Also defines how the button looks and aims while the clip runs.</summary>
public class FcSkillInputMeta : ILocalizationMeta
{
    public string Name = "";
    public string Desc = "";

    /// <summary>0 for the skill's own icon.</summary>
    [AssetPath("Icons/Skill", "svg")] public uint SkillIconId;
    public bool ShowCancelIcon;
    public FsParamIndex SkillIndex;

    /// <summary>The types of input that are accepted.</summary>
    public CtrlFlag CtrlFlag = CtrlFlag.Press;
    public CastType InputType;

    /// <summary>The aim uses the next five values instead of those of the skill.</summary>
    public bool ModifySkillParam;
    public FsLengthParam Distance = new();
    public FsLengthParam Radius = new();
    public FsRadParam Angle = new();
    public FsIntParam CastCnt = new() { Type = IntParamType.None, Int = 1 };
    public FsLengthParam Height = new();
    public FsParamIndex StoreIndex = FsParamIndex.Invalid;

    /// <summary>The source for the filter.</summary>
    public FsParamIndex Source;

    /// <summary>The target for the filter.</summary>
    public FsParamIndex Target = FsParamIndex.Param1;
    public TargetFilterRes[] Filter = [];
    public FsAction InputAction = new();

    public IEnumerable<KeyValuePair<string, string>> GetLocalizationStrings()
    {
        if (Name != "")
            yield return new("SkillName", Name);

        if (Desc != "")
            yield return new("SkillDesc", Desc);
    }
}
