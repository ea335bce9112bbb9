namespace Skirmish.Battle;

/// <summary>Places a grave where a player dies.</summary>
public class GraveManager : GameContextModule
{
    public bool DisableGrave { get; set; }

    public void CreateGrave(Vector2d pos, long angle, uint skinId) => throw new NotSupportedException("GraveManager.CreateGrave");

    /// <summary>The first grave within the radius, or none.</summary>
    public virtual Entity? QueryGrave(Vector2d center, long radius) => throw new NotSupportedException("GraveManager.QueryGrave");

    protected override void OnInitialize() => throw new NotSupportedException("GraveManager.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("GraveManager.OnUninitialize");
}
