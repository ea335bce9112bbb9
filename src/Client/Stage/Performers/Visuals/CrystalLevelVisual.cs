/*
 * Creates the badge on the first change rather than on construction, and updates its text on each
 * one.
 */
namespace Skirmish.Client;

/// <summary>A badge beside the health bar with the level of a charm.</summary>
public sealed class CrystalLevelVisual(CrystalKillAttrGrow crystal) : IVisual
{
    private readonly EntityPerformerCtrl? _owner = crystal.Entity!.Performer;
    private SceneNode? _node;

    public void Changed()
    {
        // Tries again on later changes if no badge was allocated.
        if (!_node && _owner is { } owner)
        {
            _node = GameObjectPoolMgr.Alloc(crystal.BadgePath, owner.HudAttachIconNode);
            owner.RefreshHudAttachIconPos();
        }

        if (_node && _node.Get<CrystalAttrLvlPerformer>() is { } badge)
            badge.Text.Text = Utility.ToCachedString(crystal.StateLvl);
    }

    public void Release()
    {
        if (!_node)
            return;

        GameObjectPoolMgr.Recycle(_node);
        _node = null;
        // Repositions the icons once the badge is gone, as after adding it.
        _owner?.RefreshHudAttachIconPos();
    }
}
