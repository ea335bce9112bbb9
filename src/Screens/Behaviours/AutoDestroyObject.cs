namespace Skirmish.Screens;

/// <summary>Returns its node to the pool after some seconds.</summary>
public sealed class AutoDestroyObject : Component
{
    public float DestroyTime = 1;

    /// <summary>Restarts the timer if the node already has one.</summary>
    public static AutoDestroyObject AutoDestroy(SceneNode node, float time)
    {
        var timer = node.GetOrAdd<AutoDestroyObject>();
        timer.DestroyTime = time;
        timer.Restart();
        return timer;
    }

    /// <summary>Returns null if the template does not exist.</summary>
    public static SceneNode? Spawn(string resKey, float t, Vector3 position) =>
        Spawn(resKey, t, position, Vector3.One, Quaternion.Identity);

    public static SceneNode? Spawn(string resKey, float t, Vector3 position, Vector3 scale, Quaternion rotation)
    {
        var node = GameObjectPoolMgr.Alloc(resKey, null, position, scale, rotation);
        if (node)
            AutoDestroy(node, t);
        return node;
    }

    protected override void OnEnable() => Restart();

    private void Restart()
    {
        CancelDelays();
        Delay(Recycle, DestroyTime);
    }

    private void Recycle() => GameObjectPoolMgr.Recycle(SceneNode);
}
