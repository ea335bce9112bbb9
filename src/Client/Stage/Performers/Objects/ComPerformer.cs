namespace Skirmish.Client;

/// <summary>Shows what one component of the entity does. Parts that the model lacks are passed over.</summary>
public abstract class ComPerformer<T> : EntityPerformer where T : ComBase
{
    protected const float EffectTime = 2;

    protected T? Com { get; private set; }

    protected override void OnInitialize() => Com = _entity.GetComponent<T>();

    protected override void OnUninitialize() => Com = null;

    /// <summary>A circle that fills, and with it what is only there while anything is filled.</summary>
    protected static void ShowProgress(long progress, FilledQuad? ratio, SceneNode? node = null)
    {
        if (node)
            node.SetActive(progress > 0);
        if (ratio)
            ratio.FillAmount = FixedMath.FixToFloat(progress);
    }
}
