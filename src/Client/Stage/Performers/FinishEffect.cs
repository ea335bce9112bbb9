namespace Skirmish.Client;

/// <summary>Effects for the end of a battle.</summary>
internal static class FinishEffect
{
    /// <summary>Shows the effect for some seconds in the colour of a side. Does nothing if the path is empty.</summary>
    public static void Show(string path, Vector3 pos, float scale, uint camp, float seconds)
    {
        var effect = GameObjectPoolMgr.Alloc(path, GameWorld.Instance.DynamicResRoot, pos, new(scale), Quaternion.Identity);
        if (!effect)
            return;

        effect.ShowCamp(camp);
        AutoDestroyManager.Instance.Add(effect, seconds);
    }
}
