namespace Skirmish.Battle;

/// <summary>The target has a component of this type.</summary>
[ResMeta(typeof(TfComCheckMeta))]
public sealed class TfComCheck : TargetFilter<TfComCheckMeta>
{
    protected override bool Check(TfComCheckMeta meta, GameContext context, Entity? source, Entity? target) =>
        target?.GetComponent(meta.ComType) is { } com && (!meta.CheckState || com.Enabled);
}

public class TfComCheckMeta
{
    [TypeSelector(typeof(ComBase))] public string ComType = nameof(ComPhysics2D);

    /// <summary>Ignores disabled components.</summary>
    public bool CheckState = true;
}
