namespace Skirmish.Client;

/// <summary>An area that a step of a sequence marks on the small map.</summary>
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

    /// <summary>None without the map, and for whom it is not meant.</summary>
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
