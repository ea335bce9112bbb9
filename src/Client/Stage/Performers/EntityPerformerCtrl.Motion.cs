namespace Skirmish.Client;

/// <content>The battle moves in steps; the picture follows them smoothly.</content>
public sealed partial class EntityPerformerCtrl
{
    // After a step of the battle, each of the next drawn frames brings the entity this share of the remaining way nearer.
    private const int SmoothFrames = 5;
    private const float SmoothShare = 0.3f;

    private int _posRefreshFrame;
    private ushort _posVer;
    private ushort _scaleVer;

    public void UpdatePresentation()
    {
        SetVisable(IsSeenNow);
        if (!IsVisable || !HasModel())
            return;

        if (GameStuff.FrameChanged)
            ReadTransform();
        Approach();
        if (PerformerObj)
            PerformerObj.UpdatePresentation();
        foreach (var effect in _buffEffects)
            effect.UpdatePresentation();
        if (_hud)
            _hud.UpdatePresentation();
    }

    public void OnTransformChange()
    {
        if (KeepActive)
            return;

        FrameAngleRad = FixedMath.FixToFloat(Transform.Angle);
        SetParentCell(GameStuff.AreaDivision!.GetCell(Transform.Pos));
        if (IsVisable)
            return;

        CurPos = DestPos = SceneUtility.LogicToScenePos(Transform.Pos.ToVector2(), CurHeightPos);
        if (Entity == GameStuff.LockEntity)
            _root.LocalPosition = CurPos;
    }

    private void ReadTransform()
    {
        if (_scaleVer != Transform.ScaleVersion)
            RefreshScale();
        if (_posVer == Transform.PosVersion)
            return;

        _posVer = Transform.PosVersion;
        CurHeightPos = FixedMath.FixToFloat(Transform.HeightPos);
        DestPos = SceneUtility.LogicToScenePos(Transform.Pos, Transform.HeightPos);
        _posRefreshFrame = SmoothFrames;
        if (Transform.LastWarpFrame < GameStuff.CurrentFrame)
            return;

        CurPos = DestPos;
        _posRefreshFrame = 1;
    }

    private void Approach()
    {
        if (PrePerformer != null)
            DestPos = SceneUtility.LogicToScenePos(PrePerformer.Pos.ToVector2(), CurHeightPos);
        else if (_posRefreshFrame-- <= 0)
            return;

        _root.LocalPosition = CurPos += (DestPos - CurPos) * SmoothShare;
        if (ShadowNode)
            ShadowNode.LocalPosition += (new Vector3(0, -CurHeightPos, 0) - ShadowNode.LocalPosition) * SmoothShare;
    }

    /// <summary>Puts the entity where the battle has it, at once.</summary>
    private void Snap()
    {
        _posVer = Transform.PosVersion;
        CurHeightPos = FixedMath.FixToFloat(Transform.HeightPos);
        Pos = SceneUtility.LogicToScenePos(Transform.Pos, Transform.HeightPos);
    }

    private void RefreshScale()
    {
        _scaleVer = Transform.ScaleVersion;
        FrameScale = FixedMath.FixToFloat(Transform.Scale);
        _scaleNode.LocalScale = new(FrameScale);
        if (ShadowNode)
            ShadowNode.LocalScale = new(FrameScale);
        if (_hud)
            _hud.Place = HudPos;
        if (_hudIcons)
            _hudIcons.LocalPosition = HudIconPos;
    }
}
