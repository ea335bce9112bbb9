namespace Skirmish.Battle;

/// <summary>Changes an entity to another of its auras, for as long as the clip lasts if it shall be so.</summary>
[ResMeta(typeof(FcSwitchArurasMeta))]
public sealed class FcSwitchAruras : FunctionClip<FcSwitchAruras, FcSwitchArurasMeta>
{
    private int _oldIndex;

    private ComAuras? Auras => Meta.Target.GetEntity(Param)?.GetComponent<ComAuras>();

    public override void OnStart()
    {
        var auras = Auras;
        _oldIndex = auras?.CurAurasIndex ?? 0;
        auras?.CurAurasIndex = Meta.Index;
    }

    public override void OnStop()
    {
        if (Meta.ResetOnEnd)
            Auras?.CurAurasIndex = _oldIndex;
    }
}

public class FcSwitchArurasMeta
{
    public FsParamIndex Target;

    /// <summary>Counts from 0; -1 for none.</summary>
    public int Index;
    public bool ResetOnEnd = true;
}
