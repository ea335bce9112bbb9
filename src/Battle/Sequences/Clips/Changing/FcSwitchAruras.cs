namespace Skirmish.Battle;

/// <summary>Switches an entity to another of its auras, and optionally back at the end of the clip.</summary>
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

    /// <summary>The index of the aura. -1 for none.</summary>
    public int Index;
    public bool ResetOnEnd = true;
}
