namespace Skirmish.Client;

/// <content>
/// Shows effects for some seconds. The methods return null, without showing anything, outside the screen, in fast replays, and while
/// the battle catches up.
/// </content>
public static partial class GameStuff
{
    private const float FastReplaySpeed = 4;
    private const float FootEffectTime = 0.5f;

    /// <summary>The number of effects started in this frame, in the last frame, and the maximum of all frames.</summary>
    public static int FrameShowEffectCnt, LastFrameShowEffectCnt, FrameMaxShowEffectCnt;

    public static SceneNode? ShowEffect(string? resPath, SceneNode node, float showTime) =>
        ShowEffect(resPath, node, Vector3.Zero, Vector3.One, Quaternion.Identity, showTime, clip: true);

    public static SceneNode? ShowEffect(string? resPath, Vector3 pos, Vector3 scale, Quaternion rot, float showTime) =>
        ShowEffect(resPath, null, pos, scale, rot, showTime, clip: true);

    /// <summary>
    /// Attaches the effect to the node, or to the scene if that is null. If <paramref name="clip"/> is false, the effect is also
    /// created outside the screen.
    /// </summary>
    public static SceneNode? ShowEffect(
        string? resPath, SceneNode? node, Vector3 pos, Vector3 scale, Quaternion rot, float showTime, bool clip)
    {
        if (Clock.Scale >= FastReplaySpeed || IsCatchingUp || clip && !CheckInCamera(node ? node.Position + pos : pos))
            return null;

        var effect = GameObjectPoolMgr.Alloc(resPath, node ? node : DynRoot, pos, scale, rot);
        if (!effect)
            return null;

        FrameShowEffectCnt++;
        AutoDestroyManager.Instance.Add(effect, showTime);
        return effect;
    }

    /// <summary>Shows the effect of a footstep, which depends on the ground.</summary>
    public static void ShowFootEffect(SceneNode foot, Vector2 dir)
    {
        var pos = foot.Position;
        if (LowFps || GameContext == null || !CheckInCamera(pos))
            return;

        var surface = GameContext.Map.GetGrid((int)MathF.Floor(pos.X), (int)MathF.Floor(pos.Y)).Sd;
        if (surface is not { FootEffect: { Length: > 0 } path })
            return;

        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(dir.Y, dir.X));
        if (surface.FootEffectAttach)
            ShowEffect(path, foot, Vector3.Zero, Vector3.One, rotation, FootEffectTime, clip: false);
        else
            ShowEffect(path, DynRoot, pos, new(foot.WorldScale.Y), rotation, FootEffectTime, clip: false);
    }

    private static void CountEffects()
    {
        FrameMaxShowEffectCnt = Math.Max(FrameMaxShowEffectCnt, FrameShowEffectCnt);
        LastFrameShowEffectCnt = FrameShowEffectCnt;
        FrameShowEffectCnt = 0;
    }
}
