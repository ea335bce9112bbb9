using System.Collections;

namespace Skirmish.Engine;

/// <summary>Loads textures asynchronously, one after the other.</summary>
[AutoCreateSingleton]
public sealed class AsyncTextureLoader : MonoSingleton<AsyncTextureLoader>
{
    private readonly Dictionary<string, AsyncLoadInfo> _loadDict = [];
    private readonly List<string> _toLoadList = [];

    /// <summary>Calls back with the texture, or null if it does not exist. Immediately, if it is already loaded.</summary>
    public void LoadTexture(string resKey, Action<Texture?> callback)
    {
        var info = Request(resKey);
        if (info.Finish)
            callback(info.Tex);
        else
            info.Callback += callback;
    }

    /// <summary>Sets the material's texture as soon as it is loaded.</summary>
    public void LoadTexture(string resKey, Material? mat)
    {
        if (!mat)
            return;
        var info = Request(resKey);
        if (info.Finish)
            mat.MainTexture = info.Tex;
        else
            info.Mats.Add(mat);
    }

    public void ClearAll()
    {
        _toLoadList.Clear();
        _loadDict.Clear();
    }

    /// <summary>Removes all loaded textures from the cache. Those in use remain valid.</summary>
    public void UnloadUnused()
    {
        foreach (var (key, info) in _loadDict)
        {
            if (info.Finish)
                _loadDict.Remove(key);
        }
    }

    protected override void OnEnable() => StartRoutine(LoadTextureCoroutine());

    private AsyncLoadInfo Request(string resKey)
    {
        if (_loadDict.TryGetValue(resKey, out var info))
            return info;
        _toLoadList.Add(resKey);
        return _loadDict[resKey] = new();
    }

    private IEnumerator LoadTextureCoroutine()
    {
        while (true)
        {
            while (_toLoadList.Count == 0)
                yield return null;

            var key = _toLoadList[0];
            var request = new AssetRequest<Texture>(key);
            while (!request.Done)
                yield return null;

            _toLoadList.Remove(key);
            if (_loadDict.TryGetValue(key, out var info) && !info.Finish)
                info.Complete(request.Asset);
        }
    }

    private sealed class AsyncLoadInfo
    {
        public readonly List<Material> Mats = [];
        public Action<Texture?>? Callback;
        public Texture? Tex;
        public bool Finish;

        public void Complete(Texture? texture)
        {
            (Tex, Finish) = (texture, true);
            foreach (var material in Mats)
            {
                if (material)
                    material.MainTexture = texture;
            }
            Mats.Clear();

            var callbacks = Callback;
            Callback = null;
            foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
                Guard.Run(() => callback(texture));
        }
    }
}
