/*
 * Writes one progress value into the filled quads and sprites below the node. Show collects them
 * once, then each Changed call refills them while the node is still available.
 */
namespace Skirmish.Client;

/// <summary>An object of a sequence that displays a progress.</summary>
public sealed class ProgressObjectVisual(ISceneObjectClip clip, FcCreateProgressGoMeta meta, SceneNode node)
    : TurnedObjectVisual(clip, meta, node)
{
    private readonly List<FilledQuad> _quads = [];
    private readonly List<FilledSprite> _sprites = [];

    public override void Changed()
    {
        base.Changed();
        if (Node != null)
            Fill();
    }

    protected override void Show(SceneNode node)
    {
        base.Show(node);
        // Inactive children are included, so parts that are activated later have been filled too.
        node.CollectBelow(_quads, inactive: true);
        node.CollectBelow(_sprites, inactive: true);
        Fill();
    }

    private void Fill()
    {
        // Without a progress parameter, the elapsed share of the clip is used.
        var progress = FixedMath.FixToFloat(
            meta.ProgressIndex == FsParamIndex.Invalid ? Clip.GetTimeRatio(Clip.TimeMs) : meta.ProgressIndex.GetLong(Param));
        foreach (var quad in _quads)
            quad.FillAmount = progress;
        foreach (var sprite in _sprites)
            sprite.SetRatio(progress);
    }
}
