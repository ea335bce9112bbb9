namespace Skirmish.Client;

/// <content>
/// Effects that last some seconds of battle time. Outside the picture there are none, nor in a replay that runs fast or a battle
/// that catches up: then the answer is null.
/// </content>
public static partial class GameStuff
{
    private const float FastReplay = 4;
    private const float FootEffectTime = 0.5f;

    /// <summary>How many effects began in this drawn frame, in the last one, and at most in any.</summary>
    public static int FrameShowEffectCnt, LastFrameShowEffectCnt, FrameMaxShowEffectCnt;

    public static SceneNode? ShowEffect(string? resPath, SceneNode node, float showTime) =>
        ShowEffect(resPath, node, Vector3.Zero, Vector3.One, Quaternion.Identity, showTime, clip: true);

    public static SceneNode? ShowEffect(string? resPath, Vector3 pos, Vector3 scale, Quaternion rot, float showTime) =>
        ShowEffect(resPath, null, pos, scale, rot, showTime, clip: true);

    /// <summary>
    /// On the node, if there is one, and otherwise on the ground, with which it ends. Without <paramref name="clip"/> it is there
    /// outside the picture too.
    /// </summary>
    public static SceneNode? ShowEffect(
        string? resPath, SceneNode? node, Vector3 pos, Vector3 scale, Quaternion rot, float showTime, bool clip)
    {
        if (Clock.Scale >= FastReplay || IsCatchingUp || clip && !CheckInCamera(node ? node.Position + pos : pos))
            return null;

        var effect = GameObjectPoolMgr.Alloc(resPath, node ? node : DynRoot, pos, scale, rot);
        if (!effect)
            return null;

        FrameShowEffectCnt++;
        AutoDestroyManager.Instance.Add(effect, showTime);
        return effect;
    }

    /// <summary>What a step stirs up, as the ground there has it.</summary>
    public static void ShowFootEffect(SceneNode foot, Vector2 dir)
    {
        var pos = foot.Position;
        if (LowFps || GameContext == null || !CheckInCamera(pos))
            return;

        var surface = GameContext.Map.GetGrid((int)MathF.Floor(pos.X), (int)MathF.Floor(pos.Y)).Sd;
        if (surface is not { FootEffect: { Length: > 0 } path })
            return;

        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(dir.Y, dir.X));
        if (surface.FootEffectAttach)
            ShowEffect(path, foot, Vector3.Zero, Vector3.One, turn, FootEffectTime, clip: false);
        else
            ShowEffect(path, DynRoot, pos, new(foot.WorldScale.Y), turn, FootEffectTime, clip: false);
    }

    private static void CountEffects()
    {
        FrameMaxShowEffectCnt = Math.Max(FrameMaxShowEffectCnt, FrameShowEffectCnt);
        LastFrameShowEffectCnt = FrameShowEffectCnt;
        FrameShowEffectCnt = 0;
    }
}
