/*
 * Declares a character's prop list, its size constant and a change callback. The methods that
 * pick, use, drop or clear props throw NotSupportedException, as do the lifecycle overrides.
 */
namespace Skirmish.Battle;

/// <summary>The props that a character keeps.</summary>
[RequireCom(typeof(ComPhysics2D), typeof(ComGameUnit))]
public partial class ComPropPackage : ComBase
{
    /// <summary>
    /// PropList is a plain list and does not enforce this number by itself.
    /// </summary>
    public const int MaxPropCnt = 1;

    public Action? PropChangeCallback;
    /// <summary>
    /// The reference is fixed but the contents are not; editing the list directly does not raise
    /// PropChangeCallback.
    /// </summary>
    public readonly List<PropInfo> PropList = [];

    public bool PickProp(uint propId) => throw new NotSupportedException("ComPropPackage.PickProp");
    public bool UseProp(int idx) => throw new NotSupportedException("ComPropPackage.UseProp");
    public void DropAllProps() => throw new NotSupportedException("ComPropPackage.DropAllProps");
    public void ClearProp() => throw new NotSupportedException("ComPropPackage.ClearProp");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComPropPackage.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComPropPackage.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComPropPackage.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComPropPackage.OnDisable");
}
