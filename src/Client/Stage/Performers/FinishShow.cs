namespace Skirmish.Client;

/// <summary>What the end of a battle bursts into.</summary>
internal static class FinishShow
{
    /// <summary>In the colour of a camp, for so many seconds. Nothing without a path.</summary>
    public static void Burst(string path, Vector3 pos, float scale, uint camp, float seconds)
    {
        var effect = GameObjectPoolMgr.Alloc(path, GameWorld.Instance.DynamicResRoot, pos, new(scale), Quaternion.Identity);
        if (!effect)
            return;

        effect.ShowCamp(camp);
        AutoDestroyManager.Instance.Add(effect, seconds);
    }
}
