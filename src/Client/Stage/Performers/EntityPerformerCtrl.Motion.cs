namespace Skirmish.Client;

/// <content>Interpolates the position between simulation frames.</content>
public sealed partial class EntityPerformerCtrl
{
    // Fraction of the remaining distance that the entity moves per rendered frame.
    private const float SmoothFraction = 0.3f;
    private const float MinDistance = 0.001f;

    private int _readFrame;
    private ushort _posVer;
    private ushort _scaleVer;

    public void UpdatePresentation()
    {
        SetVisable(IsSeenNow);
        if (!IsVisable || !EnsureModel())
            return;

        if (GameStuff.FrameChanged)
            ReadTransform();
        MoveToDestination();
        if (PerformerObj)
            PerformerObj.UpdatePresentation();
        foreach (var effect in _buffEffects)
            effect.UpdatePresentation();
        if (_hud)
            _hud.UpdatePresentation();
        if (_hudIcons)
            _hudIcons.LocalPosition = HudIconPos;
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

        // Compare frame numbers, because several simulation frames may have passed since the last rendered one, or thousands after a
        // reconnect.
        if (Transform.LastWarpFrame > _readFrame)
        {
            Snap();
            return;
        }

        ReadPosition();
    }

    private void ReadPosition()
    {
        _readFrame = GameStuff.CurrentFrame;
        _posVer = Transform.PosVersion;
        CurHeightPos = FixedMath.FixToFloat(Transform.HeightPos);
        DestPos = SceneUtility.LogicToScenePos(Transform.Pos, Transform.HeightPos);
    }

    private void MoveToDestination()
    {
        if (PrePerformer != null)
            DestPos = SceneUtility.LogicToScenePos(PrePerformer.Pos.ToVector2(), CurHeightPos);
        var offset = DestPos - CurPos;
        if (offset.LengthSquared() < MinDistance * MinDistance)
            return;

        _root.LocalPosition = CurPos += offset * SmoothFraction;
        if (ShadowNode)
            ShadowNode.LocalPosition += (ShadowPos - ShadowNode.LocalPosition) * SmoothFraction;
    }

    /// <summary>Moves the entity to its simulated position without interpolation.</summary>
    private void Snap()
    {
        ReadPosition();
        Pos = DestPos;
        if (ShadowNode)
            ShadowNode.LocalPosition = ShadowPos;
    }

    private void RefreshScale()
    {
        _scaleVer = Transform.ScaleVersion;
        FrameScale = FixedMath.FixToFloat(Transform.Scale);
        _scaleNode.LocalScale = new(FrameScale);
        if (ShadowNode)
            ShadowNode.LocalScale = new(FrameScale);
        if (_hud)
            _hud.DefaultPosition = HudPos;
    }
}
