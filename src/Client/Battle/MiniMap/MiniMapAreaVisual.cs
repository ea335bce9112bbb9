namespace Skirmish.Client;

/// <summary>An area on the minimap, displayed by a clip of a sequence.</summary>
public sealed class MiniMapAreaVisual : IVisual
{
    private readonly FcShowMiniMapArea _clip;
    private readonly MiniMapItem _item;

    private MiniMapAreaVisual(FcShowMiniMapArea clip, UIMiniMap map)
    {
        _clip = clip;
        _item = map.AddItem(clip.Meta.Col, clip.Meta.Shape);
        Place();
    }

    /// <summary>Returns null if the minimap is hidden or the local player must not see the area.</summary>
    public static MiniMapAreaVisual? Create(FcShowMiniMapArea clip)
    {
        var (meta, param) = (clip.Meta, clip.Sequnece.Param);
        if (UIBattle.ShownMiniMap is not { } map)
            return null;

        var isForAll = meta.VisableCamp == CampTypeMask.None;
        return isForAll || GameCommon.Check(meta.VisableCamp, meta.CheckEnt.GetEntity(param), GameStuff.HostEntity)
            ? new(clip, map)
            : null;
    }

    public void Changed()
    {
        if (_clip.Meta.Dyn)
            Place();
    }

    public void Release() => _item.Active = false;

    private void Place()
    {
        var (meta, param) = (_clip.Meta, _clip.Sequnece.Param);
        _item.SetPos(meta.Pos.GetVec(param).ToVector2());
        _item.SetSize(meta.Size.GetVec(param).ToVector2());
        _item.SetRot(float.RadiansToDegrees(FixedMath.FixToFloat(meta.Dir.GetAngle(param))));
    }
}
