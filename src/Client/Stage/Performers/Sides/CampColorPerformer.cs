/*
 * Keeps the colorizer in step with the entity's side from initialization to uninitialization.
 */
namespace Skirmish.Client;

/// <summary>Shows the entity's side on a part of the model.</summary>
public sealed class CampColorPerformer : EntitySubPerformer
{
    [Optional] public CampColorizer? Colorizer;

    protected override void OnInitialize()
    {
        // The callback only reports later changes, so the initial side is applied directly.
        OnCampChange(_entity, _entity.CampId);
        _entity.CampChangeCallback += OnCampChange;
    }

    protected override void OnUninitialize() => _entity.CampChangeCallback -= OnCampChange;

    private void OnCampChange(Entity entity, uint camp)
    {
        if (Colorizer)
            Colorizer.CampId = entity.CampId;
    }
}
