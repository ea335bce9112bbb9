namespace Skirmish.Battle;

/// <summary>Remembers whom its owner hurt lately.</summary>
[ResMeta(typeof(ResAttackRecorder))]
public partial class ComAttackRecorder : ComBase
{
    /// <summary>The unit that was hurt last and still lives.</summary>
    public ComGameUnit? GetLastAttacker() => throw new NotSupportedException("ComAttackRecorder.GetLastAttacker");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComAttackRecorder.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComAttackRecorder.OnUninitialize");
}
