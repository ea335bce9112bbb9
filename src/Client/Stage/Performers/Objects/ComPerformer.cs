namespace Skirmish.Client;

/// <summary>Base class of models that display one component of an entity. Nodes that a template lacks are ignored.</summary>
public abstract class ComPerformer<T> : EntityPerformer where T : ComBase
{
    protected const float EffectTime = 2;

    protected T? Com { get; private set; }

    protected override void OnInitialize() => Com = _entity.GetComponent<T>();

    protected override void OnUninitialize() => Com = null;

    /// <summary>Fills a circle, and shows the node while the progress is not 0.</summary>
    protected static void ShowProgress(long progress, FilledQuad? ratio, SceneNode? node = null)
    {
        if (node)
            node.SetActive(progress > 0);
        if (ratio)
            ratio.FillAmount = FixedMath.FixToFloat(progress);
    }
}
