namespace Skirmish.Engine;

/// <summary>A request for an asset. The asset is loaded when <see cref="Done"/> is first read in a later frame.</summary>
public sealed class AssetRequest<T>(string key) where T : class
{
    private readonly int _frame = Clock.Frame;

    public bool Done
    {
        get
        {
            if (field || Clock.Frame == _frame)
                return field;
            Asset = AssetStore.Load<T>(key);
            return field = true;
        }
    }

    public float Progress => Done ? 1 : 0;

    /// <summary>Null before loading is complete, or if the asset does not exist.</summary>
    public T? Asset { get; private set; }
}
