using System.Collections;

namespace Skirmish.Engine;

/// <summary>
/// Loads assets by key, and keeps them until they are unloaded. Templates that were queued with <see cref="AsyncLoad"/> are
/// preloaded one at a time.
/// </summary>
public sealed partial class ResourceManager : MonoSingleton<ResourceManager>
{
    private const double LoadTimeoutSeconds = 2;

    private static readonly Dictionary<string, object?> ObjDict = [];
    private static readonly List<string> AsyncLoadList = [];
    private static AssetRequest<SceneNode>? _running;

    public static bool IsAsyncLoading => _running != null || AsyncLoadList.Count > 0;

    public static float AsyncLeftCnt => AsyncLoadList.Count + (_running == null ? 0 : 1 - _running.Progress);

    /// <summary>
    /// Loads the asset "resName/assetName", or "resName" if there is no second name. Returns null if it does not exist, or if the
    /// asset with this key has another type. <paramref name="keepLoaded"/> has no effect.
    /// </summary>
    public static T? Load<T>(string? resName, string? assetName = null, bool keepLoaded = false) where T : class
    {
        var key = string.IsNullOrEmpty(assetName) ? resName : $"{resName}/{assetName}";
        if (string.IsNullOrEmpty(key))
            return null;
        if (ObjDict.TryGetValue(key, out var cached))
            return cached as T;

        var asset = AssetStore.Load<T>(key);
        if (asset != null)
            ObjDict[key] = asset;
        return asset;
    }

    public static SceneNode? Load(string? resName, string? assetName = null, bool keepLoaded = false) =>
        Load<SceneNode>(resName, assetName, keepLoaded);

    public static void AsyncLoad(string? reskey)
    {
        if (HasInstance && !string.IsNullOrEmpty(reskey) && !ObjDict.ContainsKey(reskey))
            AsyncLoadList.Add(reskey);
    }

    public void Unload(string? resKey)
    {
        if (!string.IsNullOrEmpty(resKey))
            ObjDict.Remove(resKey);
    }

    public static void UnloadAll()
    {
        ObjDict.Clear();
        UnloadUnused();
    }

    /// <summary>Cancels the queued preloads, and clears the texture cache.</summary>
    public static void UnloadUnused()
    {
        AsyncLoadList.Clear();
        AsyncTextureLoader.Instance.UnloadUnused();
    }

    protected override void OnEnable() => StartRoutine(AsyncLoadCoroutine());

    private static IEnumerator AsyncLoadCoroutine()
    {
        while (true)
        {
            while (AsyncLoadList.Count > 0)
            {
                var key = AsyncLoadList[^1];
                AsyncLoadList.RemoveAt(AsyncLoadList.Count - 1);
                if (ObjDict.ContainsKey(key))
                    continue;

                var started = Clock.RealTime;
                _running = new(key);
                while (!_running.Done && Clock.RealTime - started < LoadTimeoutSeconds)
                    yield return null;
                if (_running.Done)
                    ObjDict[key] = _running.Asset;
            }
            _running = null;
            yield return null;
        }
    }
}
