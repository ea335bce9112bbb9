/*
 * Shows a copy of a spawn area's record with a model chosen by shape and theme. Load copies the
 * record and builds the model. DoUpdate keeps the node unrotated and unscaled, writes its snapped
 * position to the copy, and calls Load again once the shape differs from the one shown.
 */
using System.Globalization;

namespace Skirmish.Client;

/// <summary>The spawn area of a side.</summary>
public sealed class BornPointWrapper : MapConfigItemWrapper
{
    private uint _themeId;
    private BornPointShape _shape;
    private SceneNode? _model;

    public override MapConfigItemLayer Layer => MapConfigItemLayer.Other;
    public BornPointInfo Config { get; private set; } = new();
    public BornPointPerformer? Performer { get; private set; }

    public void Load(BornPointInfo cfg, uint themeId)
    {
        // Edits go to this copy. A change of shape replaces it again, so read Config anew after
        // DoUpdate.
        Config = Utility.JsonCopy(cfg)!;
        (_shape, _themeId) = (cfg.Shape, themeId);
        SceneNode.Place(SceneNode.Parent, new(cfg.Pos.ToVector2(), 0), Vector3.One, Quaternion.Identity);
        DestroyNow(_model);
        // LoadModel reads _shape, which must be set before. A theme without a model falls back to
        // theme 0.
        _model = LoadModel(themeId);
        if (!_model)
            _model = LoadModel(0);
        Performer = _model ? _model.Get<BornPointPerformer>() : null;
        if (Performer)
            Performer.Rebuild(Config, null);
    }

    public override void DoUpdate()
    {
        SceneNode.ObjectName = $"BornPos_{Config.GroupId}{Config.Id}";
        SceneNode.LocalRotation = Quaternion.Identity;
        SceneNode.LocalScale = Vector3.One;
        Config.Pos = PlaceOnHalf();
        if (Performer)
            Performer.SetCamp(Config.Id);
        if (Config.Shape != _shape)
            Load(Config, _themeId);
    }

    private SceneNode? LoadModel(uint theme)
    {
        var template = _shape == BornPointShape.Rect ? GameConfig.Instance.BornPointRectRes : GameConfig.Instance.BornPointCircleRes;
        return ResourceManagerExt.LoadAndInstantiate(string.Format(CultureInfo.InvariantCulture, template, theme), SceneNode);
    }
}
